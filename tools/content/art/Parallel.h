/*
 * Shares numbered jobs among threads that each take the next free number, and returns when the
 * last thread is done.
 */
#pragma once

#include <atomic>
#include <thread>
#include <vector>

// Calls work(0) to work(count - 1) on all processors.
void InParallel(int count, const auto& work) {
  // Declared before the threads, so that it outlives them: the jthreads are joined when the vector
  // goes at the end of the function, and they use `next`, `count` and `work` by reference until
  // then.
  std::atomic<int> next = 0;
  std::vector<std::jthread> threads;
  // hardware_concurrency() may return 0 when it can't tell, and one thread is still needed then.
  for (unsigned i = 0; i < std::max(1u, std::thread::hardware_concurrency()); ++i) {
    threads.emplace_back([&] {
      // Taking and raising the number is one step, so no job runs twice. Each thread ends at its
      // first number past the last job; with a count of 0 none does any work. An exception that
      // leaves `work` ends the program.
      for (int job; (job = next++) < count;) work(job);
    });
  }
}
