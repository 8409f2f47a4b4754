// What the screens before the game write can be read on a phone, in every language.

#include <doctest/doctest.h>

#include <set>

#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "engine/window/Typefaces.h"
#include "tests/gallery/CheckLook.h"
#include "tests/journeys/PlayedClient.h"

TEST_CASE("no text before the game is too small for a phone") {
  const engine::Typefaces fonts;
  // The fonts are set before the first client starts and taken away after the last, as the global
  // only points to the local object.
  engine::UseFonts(&fonts);
  for (const int language : {10, 23, 36}) {
    CAPTURE(language);
    // A new world for each language, so the consent screen appears again.
    PlayedWorld world;
    PlayedClient client(world, language);
    std::set<std::string> faults;
    const auto look = [&](std::string_view steps) {
      client.Play(steps);
      // One more frame lets the last step's changes reach the screen before it is examined. The
      // set keeps a fault found on several screens from being reported twice.
      client.Frame();
      for (const std::string& fault : CheckLook("_!S", client.MessageStrip())) faults.insert(fault);
    };
    G_AVATAR_INFO& mira = world.server.game.avatars[0];
    // Twelve letters, to make the name take up room.
    mira.mAvatarName = "MiraMiraMira";
    mira.mTribe = {1, 0};
    mira.mGender = mira.mHead = mira.mFace = mira.mWeapon = mira.mLevel = 1;
    // A second character in another slot is marked for deletion 200,000 seconds ahead, a little
    // over two days, so that the remaining time is on the screen as well.
    world.server.game.avatars[4] = mira;
    world.server.game.avatars[4].mDeleteTime =
        static_cast<int>(engine::TheClock().UtcMilliseconds() / 1000) + 200'000;
    look("wait widget _AllAgreeBtn\n tap Push/Details\n wait widget _PushInfoObj");
    look("tap _AllAgreeBtn\n wait text MB");
    look("tap OKBtn\n wait scene 04_Login\n wait 0.1");
    look("tap GoogleLoginBtn\n wait scene 05_ServerSelect\n wait 0.1");
    look("tap GameStartBtn\n wait scene 06_CharSelect\n wait text Mira");
    look("tap _CharDeleteBtn\n wait widget YesBtn");
    look("tap NoBtn\n back\n wait widget GameEndBtn");
    look("tap CloseBtn\n tap Slot2\n wait widget _TribeSelectBtns");
    look("tap _TribeSelectBtns/Tribe2\n wait 1");
    for (const std::string& fault : faults) MESSAGE(fault);
    CHECK(faults.empty());
  }
  engine::UseFonts(nullptr);
}
