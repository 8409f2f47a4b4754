// From the start through the logos and the patch to the sign-in.

#include <doctest/doctest.h>

#include "client/VHApp/VHSceneLoader.h"
#include "client/VHUI/VHUILogo/VHUILogo.h"
#include "client/VHUI/VHUIPatch/VHUIGameUseAgreeBox.h"
#include "engine/services/File.h"
#include "tests/journeys/PlayedClient.h"

// Takes the client from its start through logos, consent and download to the sign-in, with scripts
// that wait for scenes, widgets and texts. PlayedWorld holds what outlasts a run, such as
// preferences and the cache folder, while a PlayedClient is one run of the program. That is why a
// second client on the same world can show what was remembered.
TEST_CASE("a first start asks for consent and tells what it downloads; a second one does neither") {
  PlayedWorld world;
  {
    PlayedClient client(world);
    // The first tap on Privacy withdraws a required consent, so OK brings up a notice instead of
    // going on. The second tap gives it back.
    client.Play(R"(
        wait scene 03_Patch
        wait widget _AllAgreeBtn
        tap Privacy/Toggle
        tap _OKBtn
        wait widget _EssentialAgreeObj
        tap _OKBtn
        wait 3
        tap Privacy/Toggle
        tap Push/Toggle
        tap Push/Details
        wait widget _PushInfoObj
        tap _OKBtn
        wait text MB
        tap OKBtn
        wait text %)");
    CHECK(world.preferences.GetInt("CONFIRM_USE_AGREE") == 1);
    CHECK(VHAppOption::EnablePush);
    CHECK_FALSE(VHAppOption::EnableNightPush);
    client.Play("wait scene 04_Login");
  }
  PlayedClient again(world);
  again.Play("wait scene 03_Patch\n wait scene 04_Login");  // no box stood in the way
}

TEST_CASE("without room for the data the player is told, and plays") {
  PlayedWorld world;
  world.preferences.SetInt(VHPPK::CONFIRM_USE_AGREE, 1);
  // A plain file takes the name of the bundles folder, so nothing can be written beneath it, and
  // the client reports this as a lack of space.
  REQUIRE(engine::WriteFile(world.cache_folder / "bundles", "no folder").empty());
  PlayedClient(world).Play(R"(
      wait text MB
      tap OKBtn
      wait text too little free space
      tap OKBtn
      wait scene 04_Login)");
}

TEST_CASE("the logos show after a start only, the first of them at home only") {
  PlayedWorld world;
  PlayedClient client(world);
  client.Play("wait scene 02_Logo");
  struct Case {
    E_COUNTRY_CODE country;
    int start;
    double seconds, first_logo;
  };
  // The first logo takes 3 of the 8 seconds at home. Abroad the remaining 5 are left, and a load
  // that isn't from the start shows none.
  for (const Case& c : {Case{E_COUNTRY_CODE::KR, VHSceneLoader::FROM_START, 8, 3},
                        Case{E_COUNTRY_CODE::PH, VHSceneLoader::FROM_START, 5, 0},
                        Case{E_COUNTRY_CODE::KR, 0, 0, 0}}) {
    CAPTURE(c.seconds);
    VHCountry::COUNTRY_CODE = c.country;
    VHSceneLoader::LoadScene(VHSceneName::LOGO, engine::LoadMode::Single, c.start);
    double first_logo = 0;
    client.Frame();
    const double start = engine::TheClock().Time();
    while (client.Scene() == VHSceneName::LOGO) {
      if (client.engine.FindComponent<VHUILogo>()->LogoImage->Owner().IsActive())
        first_logo += engine::TheClock().DeltaTime();
      client.Frame();
    }
    CHECK(client.Scene() == VHSceneName::PATCH);
    // doctest adds 1 to the larger value before it applies epsilon: 8 seconds may be off by about
    // 0.18, and 0 still by about 0.02, which is just over one frame at 60 a second.
    CHECK(engine::TheClock().Time() - start == doctest::Approx(c.seconds).epsilon(0.02));
    CHECK(first_logo == doctest::Approx(c.first_logo).epsilon(0.02));
  }
}

TEST_CASE("a refusal of the locator leads back to the start, and another run can follow") {
  PlayedWorld world;
  PlayedClient client(world);
  world.server.locator_result = 1;
  client.Play("wait widget _OKBtn\n tap _OKBtn\n wait text under maintenance");
  // Reset before the box is closed, since closing it starts a new run that asks the locator again.
  world.server.locator_result = 0;
  client.Play("tap OKBtn\n wait scene 02_Logo\n wait scene 03_Patch\n wait text MB");
  client.Play("tap OKBtn\n wait scene 04_Login");
}

TEST_CASE("without a required consent the back key offers to leave") {
  PlayedWorld world;
  PlayedClient client(world);
  client.Play("wait widget _OKBtn\n tap Terms/Toggle\n back\n wait widget _EssentialAgreeObj");
  client.Play("tap GoToStartSceneBtn\n wait scene 02_Logo\n wait scene 03_Patch");
  // With the consents left as they come, the back key accepts them and goes on to the download.
  client.Play("wait widget _OKBtn\n back\n wait text MB");
  CHECK(world.preferences.GetInt("CONFIRM_USE_AGREE") == 1);
}
