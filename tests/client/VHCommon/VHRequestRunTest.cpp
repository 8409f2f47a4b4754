/*
 * Checks that a run asks again only after a good reply and reports its end once for each Start.
 * Asker supplies both callbacks, one that tries to send and one that hears the outcome, and story
 * records the order in which they are called.
 */
#include "client/VHCommon/VHRequestRun.h"

#include <doctest/doctest.h>

#include <string>

using Step = VHRequestRun::Step;

namespace {

struct Asker {
  VHRequestRun run;
  std::string story;
  int left = 0;
  bool locked = false;

  void Start(int count) {
    left = count;
    run.Start(
        [this] {
          if (locked) return Step::REFUSED;
          if (left == 0) return Step::NOTHING_LEFT;
          story += "ask ";
          --left;
          return Step::SENT;
        },
        [this](bool done) { story += done ? "done " : "stopped "; });
  }
};

}  // namespace

TEST_CASE_FIXTURE(Asker, "a run asks once for each reply and ends exactly once") {
  SUBCASE("to the end") {
    Start(2);
    // Four replies for two requests: the first brings the second ask, the second finds nothing
    // left and ends the run, and the other two must be ignored.
    for (int reply = 0; reply < 4; ++reply) run.OnReply(true);
    CHECK(story == "ask ask done ");
  }
  SUBCASE("refused by the server") {
    Start(3);
    run.OnReply(false);
    run.OnReply(true);
    run.Stop();
    CHECK(story == "ask stopped ");
  }
  SUBCASE("not even sent") {
    locked = true;
    Start(3);
    CHECK(story == "stopped ");
  }
  SUBCASE("nothing to do") {
    Start(0);
    CHECK(story == "done ");
  }
  SUBCASE("replaced while it waits") {
    Start(3);
    Start(1);
    run.OnReply(true);
    CHECK(story == "ask stopped ask done ");
  }
  SUBCASE("the end begins another") {
    // The end callback calls Start on the same run, so the old run's state must be cleared before
    // the callback, not after it, or the new run would be wiped out.
    run.Start([] { return Step::SENT; }, [this](bool) { Start(1); });
    run.OnReply(false);
    CHECK(run.IsRunning());
    run.OnReply(true);
    CHECK(story == "ask done ");
  }
  CHECK(!run.IsRunning());
}
