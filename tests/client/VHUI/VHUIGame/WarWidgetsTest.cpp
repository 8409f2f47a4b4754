/*
 * Feeds the war widgets of the HUD directly and reads back their labels: the live ranking, the
 * score panel and the damage ratio. The ranking needs time to run between calls, since it ignores
 * a new order while names are sliding.
 */
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIHudContent/VHUIWar/VHUIWarLiveRank.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIHudContent/VHUIWar/VHUIWarPvpDamageRatio.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIHudContent/VHUIWar/VHUIWarScorePanel.h"
#include "tests/client/VHUI/VHUIGame/KeysRig.h"

namespace {

struct RankRig : KeysRig {
  VHUIWarLiveRank& rank = Make<VHUIWarLiveRank>("hud_war_live_rank");
  void Show(const std::vector<std::string>& names) {
    VHRankRows rows;
    for (const std::string& name : names) rows.push_back({1, "", name, 10});
    rank.SetRankInfo(rows);
  }
  // Who stands at each place, by the widget that shows it: "Ann@0 …".
  std::string Places() const {
    std::string all;
    // The widgets stay in their own order, and a name's place is found from its parent. This shows
    // whether a widget has moved or just got a new text.
    for (const auto& name : rank._NameTxts) {
      const std::string text = name->Get();
      const std::size_t end = text.find("</");
      // The name stands between the first '>' and "</". Without a tag, find gives npos, and npos +
      // 1 wraps to 0, the start of the text.
      const std::size_t start = text.find('>') + 1;
      int place = -1;
      for (int i = 0; i < 3; ++i)
        if (name->Owner().Parent() == rank._RankParent[i].Get()) place = i;
      all += text.substr(start, end - start) + "@" + std::to_string(place) + " ";
    }
    return all;
  }
};

}  // namespace

TEST_CASE_FIXTURE(RankRig, "names slide to their new places") {
  Show({"Ann", "Bo", "Cy"});
  CHECK(Places() == "Ann@0 Bo@1 Cy@2 ");
  Show({"Bo", "Ann", "Cy"});
  CHECK(Places() == "Ann@1 Bo@0 Cy@2 ");
  Run(0.2);
  Show({"Cy", "Bo", "Ann"});  // lost
  // The slide is over by now, and the order sent during it was not kept for later.
  Run(0.5);
  CHECK(Places() == "Ann@1 Bo@0 Cy@2 ");
  Show({"Bo", "Di", "Cy"});  // takes the place of who fell out
  CHECK(Places() == "Di@1 Bo@0 Cy@2 ");
  // Taken at once, because the call before it changed a text but moved no widget. The two equal
  // names must get two different widgets.
  Show({"Ed", "Ed", "Bo"});  // of two worlds
  CHECK(Places() == "Ed@0 Bo@2 Ed@1 ");
  Run(0.6);
  Show({"Ed", "Ed", "Bo"});
  CHECK(Places() == "Ed@0 Bo@2 Ed@1 ");
  Run(0.6);
  Show({});
}

TEST_CASE_FIXTURE(KeysRig, "scores and the damage ratio") {
  auto& score = Make<VHUIWarScorePanel>("hud_war_score_panel");
  score.InitScore(1, 2, 3);
  // Neither number may touch the SaPa score, which stays at 2.
  for (const int tribe : {0, 4}) score.SetScore(9, tribe);
  CHECK(score._SaPaRemainTime->Get() == "2 points");
  auto& ratio = Make<VHUIWarPvpDamageRatio>("hud_war_pvp_damage_ratio");
  ratio.Init();
  VH_GLOBAL_DATA::SetCurAvatarPvpDamageRatio(250);
  // The widget takes up the stored ratio when this message comes. 250 fills half of the slider, so
  // 500 is full.
  VHMessenger<>::Broadcast(VHMsgID::R_PVP_DAMAGE_RATIO_INFO);
  CHECK(ratio._PvpRatioLabel->Get() == "250");
  CHECK(ratio._PvpRatioSlider->Get() == 0.5f);
}
