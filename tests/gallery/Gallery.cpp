#include "tests/gallery/Gallery.h"

#include <any>
#include <map>

#include "client/VHDataTable/VHAssetDataTable/VHUIAssetDataTable.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "engine/base/Format.h"
#include "engine/content/AssetLibrary.h"
#include "engine/services/File.h"
#include "engine/ui/CheckLook.h"
#include "tests/journeys/PlayedClient.h"

using VHEnum::E_DLG_ID;

namespace {

// What dialogs are opened with; all others open with nothing.
const std::map<E_DLG_ID, std::any>& Samples() {
  static const std::map<E_DLG_ID, std::any> samples = {{E_DLG_ID::INDICATOR, 1}};
  return samples;
}

// What is written over a figure goes with it, out of the screen too.
bool IsOfFigure(const std::string& fault) {
  return fault.find("/UIDynamicInfoParent/") != fault.npos &&
         (fault.find(" leaves the screen") != fault.npos ||
          fault.find(" runs out of the screen") != fault.npos);
}

constexpr int kLongText = 95143, kShortText = 10028;

struct Box {
  const char* name;
  void (*open)(VHUIScene&, const std::string& title, const std::string& text);
};
const Box kBoxes[] = {
    {"OK box", [](auto& s, auto&, auto& text) { s.OpenOKMsgBox(text); }},
    {"yes/no box", [](auto& s, auto&, auto& text) { s.OpenYesNoMsgBox(text); }},
    {"titled box",
     [](auto& s, auto& title, auto& text) { s.OpenYesNoMsgBox_Has_Title(title, text); }},
    {"big box", [](auto& s, auto& title, auto& text) { s.OpenYesNoMsgBox_BIG(title, text, text); }},
    {"gauge",
     [](auto& s, auto& title, auto& text) { s.OpenGaugePopup(title, text, text, 60, nullptr); }},
    {"banners",
     [](auto& s, auto& title, auto& text) {
       s.ShowCommonMsg(text);
       s.ShowNoticeMsg(title);
       s.ShowSystemMsg(text);
     }},
};

bool HasLayout(int dialog) {
  const VH_ASSET_DATA* row;
  return VHAssetServer::UIClasses.contains(dialog) ||
         (VHUIAssetDataTable::TRY_GET_UI_ASSET_DATA(dialog, row) &&
          engine::TheAssets().FindRaw(row->mBundleName, engine::AssetType::Template,
                                      row->mAssetName));
}

class Visitor {
 public:
  Visitor(int language, const SeeView& see) : client_(world_, language), see_(see) {}

  std::vector<std::string> Run() {
    const auto steps = engine::ReadFile("tests/gallery/tour.play");
    if (!steps) throw std::runtime_error("no tests/gallery/tour.play");
    Tour(*steps);
    ShowBoxes();
    ShowDialogs();
    client_.engine.LoadScene("Widgets", engine::LoadMode::Single);
    Tour(R"(
        wait widget _OpenBtns
        shot widgets
        tap _OpenBtns/1
        wait 0.5
        shot list dialog
        back
        tap _OpenBtns/2
        wait 0.5
        shot tabbed dialog
        back
        tap _OpenBtns/3
        wait 0.5
        shot grid dialog)");
    return std::move(faults_);
  }

 private:
  void Tour(std::string_view steps) {
    engine::PlayScript tour(steps, [this](const std::string& view) { Look(view); });
    while (tour.Play()) client_.Frame();
  }

  void Look(const std::string& view) {
    std::map<std::string, std::string> shapes;  // that have this fault
    for (int shape = 0; shape < static_cast<int>(std::size(kShapes)); ++shape) {
      const engine::Vec2 size = kShapes[shape];
      client_.services.device->SetScreen(size);
      client_.Frames(2);
      for (const std::string& fault : engine::CheckLook("_!S"))
        if (!IsOfFigure(fault)) shapes[fault] += engine::Format(" {0}x{1}", size.x, size.y);
      if (see_) see_(view, shape);
    }
    for (const auto& [fault, where] : shapes) faults_.push_back(view + where + ": " + fault);
    client_.services.device->SetScreen(kShapes[0]);
    client_.Frame();
  }

  void ShowBoxes() {
    const std::string title = VHStringTable::Get(kShortText), text = VHStringTable::Get(kLongText);
    for (const Box& box : kBoxes) {
      box.open(*VHUIScene::Current(), title, text);
      client_.Frames(30);
      Look(box.name);
      for (engine::GameObject* open : VHUIScene::Current()->MsgBoxParent->Children())
        open->Destroy();
      client_.Frames(2);
    }
  }

  void ShowDialogs() {
    for (int id = 1; id <= static_cast<int>(E_DLG_ID::EVENTRANK); ++id) {
      if (!HasLayout(id)) continue;
      const auto sample = Samples().find(static_cast<E_DLG_ID>(id));
      VHUIScene::Current()->OpenDlgBox(static_cast<E_DLG_ID>(id),
                                       sample == Samples().end() ? std::any() : sample->second);
      client_.Frames(30);
      const VHUIDlgBox* dialog = VHUIScene::Current()->CurrentDlgBox();
      const std::string name = engine::Format("dialog {0}", id);
      if (dialog)
        Look(name + " " + dialog->Type().name);
      else
        faults_.push_back(name + " doesn't stay open: does it need a sample in Gallery.cpp?");
      VHUIScene::Current()->DestroyAllDlgBoxes();
      client_.Frames(2);
    }
  }

  PlayedWorld world_;
  PlayedClient client_;
  const SeeView& see_;
  std::vector<std::string> faults_;
};

}  // namespace

std::vector<std::string> WalkGallery(int language, const SeeView& see) {
  return Visitor(language, see).Run();
}
