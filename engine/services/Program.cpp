/*
 * Runs a child process with its input and output on pipes, and collects its output until it ends
 * or time runs out. RunProgram does the work in one loop that alternates between reading, checking
 * the deadline and asking for the exit status. StartProgram builds on it with a small shell script
 * that leaves the real program in the background.
 */
#include "engine/services/Program.h"

#include <fcntl.h>
#include <poll.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <chrono>
#include <csignal>
#include <thread>
#include <utility>

#include "engine/base/Format.h"

extern char** environ;

namespace engine {
namespace {

struct Pipe {
  int read = -1, write = -1;
  Pipe() {
    int ends[2];
    // Close-on-exec keeps the child from inheriting these ends; the copies made by dup2 for its
    // streams 0 and 1 lack the flag and stay open.
    if (pipe2(ends, O_CLOEXEC) == 0) read = ends[0], write = ends[1];
  }
  ~Pipe() { Close(read), Close(write); }
  static void Close(int& end) {
    if (end >= 0) close(std::exchange(end, -1));
  }
};

}  // namespace

std::optional<std::string> RunProgram(std::vector<std::string> command, std::string_view input,
                                      double seconds, std::stop_token stop) {
  using Clock = std::chrono::steady_clock;
  const auto end = Clock::now() + std::chrono::duration<double>(seconds);

  // The input fits into the pipe and is there before the program starts: no write can block.
  Pipe in, out;
  if (in.read < 0 || out.read < 0) return std::nullopt;
  // Input beyond the pipe's capacity then gives a short write or an error, and so no result,
  // instead of a hang.
  fcntl(in.write, F_SETFL, O_NONBLOCK);
  if (write(in.write, input.data(), input.size()) != static_cast<ssize_t>(input.size()))
    return std::nullopt;
  // Without this the program would never see the end of its input.
  Pipe::Close(in.write);

  std::vector<char*> arguments;
  for (auto& word : command) arguments.push_back(word.data());
  arguments.push_back(nullptr);
  posix_spawn_file_actions_t files;
  posix_spawn_file_actions_init(&files);
  posix_spawn_file_actions_adddup2(&files, in.read, 0);
  posix_spawn_file_actions_adddup2(&files, out.write, 1);
  posix_spawn_file_actions_addopen(&files, 2, "/dev/null", O_WRONLY, 0);
  pid_t pid = 0;
  const int error = posix_spawnp(&pid, arguments[0], &files, nullptr, arguments.data(), environ);
  posix_spawn_file_actions_destroy(&files);
  if (error) return std::nullopt;
  // The read below reports the end only when no writer is left, this process included.
  Pipe::Close(out.write);

  std::string output;
  bool open = true;
  for (;;) {
    int status = 0;
    // Asked only after the output has ended, so none is lost. Status 0 means a normal exit with
    // code 0.
    if (!open && waitpid(pid, &status, WNOHANG) == pid)
      return status == 0 ? std::optional(output) : std::nullopt;
    if (Clock::now() >= end || stop.stop_requested()) {
      kill(pid, SIGKILL);
      // Collects the killed child, which would otherwise remain as a zombie.
      waitpid(pid, &status, 0);
      return std::nullopt;
    }
    if (!open) {
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
      continue;
    }
    pollfd ready{out.read, POLLIN, 0};
    // Waits at most 10 ms, so the deadline and the stop request are looked at even when the
    // program is silent.
    if (poll(&ready, 1, 10) <= 0) continue;
    char buffer[4096];
    const ssize_t size = read(out.read, buffer, sizeof buffer);
    if (size > 0) output.append(buffer, static_cast<std::size_t>(size));
    if (size == 0) open = false;
  }
}

bool StartProgram(std::vector<std::string> command, double seconds) {
  // The shell only detaches the program: its words reach it as they are.
  std::string script = "\"$@\" >/dev/null 2>&1 &";
  // After the pause kill -0 only tests whether the program still runs; if not, wait passes its
  // exit code on as the script's own.
  if (seconds > 0) script += Format(" sleep {0:0.##}; kill -0 $! 2>/dev/null || wait $!", seconds);
  // The last "sh" becomes $0, so {"play", "a b"} arrives as $1 and $2, with the space intact.
  command.insert(command.begin(), {"sh", "-c", script, "sh"});
  return RunProgram(std::move(command)).has_value();
}

}  // namespace engine
