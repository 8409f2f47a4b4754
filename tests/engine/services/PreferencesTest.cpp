/*
 * Writes preferences through one object and reads them back through another, so that a check sees
 * the disk and not the first object's memory. Changes reach the file when an object is destroyed
 * or, for one that lives on, through Update once enough real time has passed. The other cases put
 * damaged text or a directory in the way and check both the files and the number of log lines.
 */
#include "engine/services/Preferences.h"

#include <doctest/doctest.h>

#include <filesystem>
#include <limits>
#include <thread>

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/services/File.h"
#include "tests/engine/services/TempFolder.h"

using namespace engine;

TEST_CASE("Preferences come back from the file with their types") {
  TempFolder folder;
  // The folder "deep" does not exist yet, so the write has to create it.
  const std::string path = folder / "deep/preferences.json";
  const float odd = 0.1f + 0.2f;
  {
    FilePreferences p(path);
    p.SetInt("int", std::numeric_limits<int>::min());
    p.SetFloat("float", odd);
    p.SetFloat("round", 20);
    p.SetString("text", "이름 \"=\n\\");
    p.SetInt("gone", 1);
    p.DeleteKey("gone");
  }
  FilePreferences p(path);
  CHECK(p.GetInt("int") == std::numeric_limits<int>::min());
  CHECK(p.GetFloat("float") == odd);
  CHECK(p.GetFloat("round") == 20);
  // A float stays a float in the file, even a whole one: asked for as an int, 20 counts as absent
  // and the default 7 comes back.
  CHECK(p.GetInt("round", 7) == 7);
  CHECK(p.GetString("text") == "이름 \"=\n\\");
  CHECK(!p.HasKey("gone"));
  CHECK(p.GetInt("gone") == 0);
}

TEST_CASE("A damaged preference file is kept beside the new one") {
  TempFolder folder;
  const std::string path = folder / "p.json";
  // Among these are an object cut short, an array where an object belongs, and an object with a
  // list as a value.
  for (const char* damage : {"{\"a\": 1, \"b\":", "", "[1]", "{\"a\": 1, \"b\": [2]}"}) {
    CAPTURE(damage);
    // Without this, a .damaged copy from the round before could satisfy the last check.
    std::filesystem::remove_all(folder / "");
    REQUIRE(WriteFile(path, damage).empty());
    LogCapture log;
    {
      FilePreferences p(path);
      CHECK(log.Lines().size() == 1);
      CHECK(p.GetInt("b", 5) == 5);
    }
    CHECK(ReadFile(path) == damage);  // nothing changed, nothing written
    // The temporary is destroyed at the end of the statement, which writes the change before the
    // next line opens the file.
    FilePreferences(path).SetInt("c", 3);
    CHECK(FilePreferences(path).GetInt("c") == 3);
    CHECK(ReadFile(path + ".damaged") == damage);
  }
}

TEST_CASE("A failed write is told and leaves the old file whole") {
  TempFolder folder;
  const std::string path = folder / "p.json";
  REQUIRE(WriteFile(path, "{}").empty());
  std::filesystem::create_directory(path + ".new");  // stands where the fresh copy would go
  LogCapture log;
  FilePreferences(path).SetInt("a", 1);
  CHECK(log.Lines().size() == 1);
  CHECK(ReadFile(path) == "{}");
}

TEST_CASE("A change is on the disk soon after it was made, whatever ends the process then") {
  TempFolder folder;
  const std::string path = folder / "p.json";
  FilePreferences p(path);
  const auto frames = [&](double seconds) {  // until what is being written is there
    TheClock().AdvanceReal(seconds);
    p.Update();
    // Update is called within the wait so that p can notice a finished write. The bound lets a
    // write that hangs fail a later check and not stall the test.
    for (int i = 0; i < 1000 && p.IsWriting(); ++i) {
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
      p.Update();
    }
  };
  const auto kept = [&] { return FilePreferences(path).GetInt("a"); };
  p.SetInt("a", 1);
  frames(0);
  p.SetInt("a", 2);
  CHECK(!std::filesystem::exists(path));  // a slider writes once, not with every frame
  frames(FilePreferences::kPatience);
  CHECK(kept() == 2);

  std::filesystem::create_directory(path + ".new");  // the disk fails for a while
  LogCapture log;
  p.SetInt("a", 3);
  // The obstacle stays through twenty waits, yet the failure is logged once and not with each of
  // them.
  for (int i = 0; i < 20; ++i) frames(FilePreferences::kPatience);
  CHECK(log.Lines().size() == 1);
  std::filesystem::remove(path + ".new");
  frames(FilePreferences::kRetry);
  // The value 3 arrives without another SetInt, so the failed change was still pending.
  CHECK(kept() == 3);
}
