/*
 * Runs two simulation tools in a test scene by pressing their start and stop buttons and reading
 * the report they leave as text. The rig fills the data tables by hand, builds the tool's default
 * layout, sets the number of tries and resets the dice, so a case starts from known rows. The work
 * is spread over frames: a case has to call Frame() for a run to advance.
 */
#include <doctest/doctest.h>

#include "client/VHDataTable/VHItemUpwardDataTable.h"
#include "client/VHDataTable/VHQigongDataTable.h"
#include "client/VHUI/VHSimulations.h"
#include "client/VHUI/VHSimulations_tatong.h"
#include "engine/base/Log.h"
#include "engine/ui/DefaultLayout.h"
#include "tests/client/VHDataTable/Tables.h"
#include "tests/engine/ui/UITest.h"

using namespace engine;

namespace {

struct ToolTest : UITest {
  Tables tables;
  LogCapture log;  // tables that are missing

  template <class Tool>
  Tool& Open(int tries) {
    GameObject* layout = nullptr;
    // The layout goes into the template scene and serves as a pattern; the tool under test is the
    // copy instantiated under root.
    engine.BuildInto(engine.TemplateScene(), [&] { layout = &MakeDefaultLayout(TypeOf<Tool>()); });
    Tool& tool = *Instantiate(*layout, root).template GetComponent<Tool>();
    tool._SimTryCount = tries;
    tool._Dice = {};
    Frame();
    return tool;
  }
};

}  // namespace

TEST_CASE_FIXTURE(ToolTest, "a simulation whose goal is out of reach can be stopped") {
  tables.Put(VHItemUpwardDataTable::File,
             {{.mIndex = 1, .mItemLevel = 40, .mReward = {0, 3}, .mMaterial = {0, 0}}});
  auto& tool = Open<VHSimulations>(5);
  CHECK(tool._ForgeTypeTxt->Get() == "시뮬레이션 타입:[<color=#FFDC00>강화</color>]");
  tool.SetForgeType(2);
  tool._SimStartBtn->on_click();
  for (int i = 0; i < 3; ++i) Frame();
  CHECK_FALSE(tool._SimStartBtn->IsInteractable());
  tool._SimStopBtn->on_click();
  Frame();
  CHECK(tool._SimStartBtn->IsInteractable());
  // Five tries were asked for, but the stop cuts the count to the one that had begun. That one
  // didn't finish, so the sums and averages below stay 0.
  CHECK(tool._SimTryCount == 1);
  CHECK(tool._ResultTxt->Get() ==
        "<color=#EC6A6A>### 총 평균 정보<color=#FFFFFF>[명][40Lv]</color>###</color>\n"
        "<color=#6AF841>상향 성공까지 평균 횟수: </color><color=#FFFFFF>[0]</color>\n"
        "<color=#6AF841>평균 사용 은화량: </color><color=#FFFFFF>[0]</color>\n"
        "<color=#EC6A6A>### 총합 정보 ###</color>\n"
        "<color=#6AF841>총 시도 횟수: </color><color=#FFFFFF>[0]</color>\n");

  struct {
    int type;
    const char* answer;
  } const missing[] = {{1, "제련 데이터가 없습니다."}, {3, "하향 시뮬레이션은 없습니다."}};
  // These two types are refused with a text, and a frame later the start button can be pressed
  // again.
  for (const auto& [type, answer] : missing) {
    tool.SetForgeType(type);
    tool._SimStartBtn->on_click();
    Frame();
    CHECK(tool._SimStartBtn->IsInteractable());
    CHECK(tool._ResultTxt->Get() == answer);
  }
}

TEST_CASE_FIXTURE(ToolTest, "stopped in the third trial: the totals of two, shared by three") {
  tables.Put(
      VHQigongDataTable::File,
      {{.mIndex = 1, .mMaxStep = {20}, .mRate = {0, 0, 1'000'000}, .mMaterial = {0, 6, 0, 0, 1}}});
  auto& tool = Open<VHSimulations_tatong>(9);
  tool._SimStartBtn->on_click();
  while (tool._ProgressTxt->Get() != "1 / 9") Frame();  // 10 attempts each, one a frame
  for (int i = 0; i < 3; ++i) Frame();
  tool._SimStopBtn->on_click();
  Frame();
  CHECK(tool._SimTryCount == 3);
  const std::string& report = tool._ResultTxt->Get();
  CHECK(report.find("평균 시도 횟수: </color><color=#FFFFFF>[6]") != std::string::npos);
  // Two full trials of 10 attempts at 6 pieces make 120, and shared by three that is 40. The 20
  // attempts give 20 / 3, cut to 6.
  CHECK(report.find("메인 재료량: </color><color=#FFFFFF>[40]") != std::string::npos);
}
