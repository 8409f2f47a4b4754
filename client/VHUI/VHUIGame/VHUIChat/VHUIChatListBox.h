#pragma once

#include <functional>
#include <vector>

#include "client/VHUI/VHUIGame/VHUIChat/VHChatLists.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/ListView.h"

class VHUIChatListBox;

// Some lines of the window. Tapping a name in them begins a whisper.
class VHUIChatListItem : public engine::Component, public engine::PointerHandler {
 public:
  void Fields(engine::FieldVisitor& f) { f(FIELD(_ChatTxt)); }
  void Set(VHUIChatListBox* owner, const VHChatData& chatData);
  void OnPointerClick(const engine::Pointer& p) override;

  engine::Ref<engine::Text> _ChatTxt;

 private:
  engine::Ref<VHUIChatListBox> _Owner;
};

// The lines of the chat window. It follows what is said until the player scrolls up to read.
class VHUIChatListBox : public engine::Component, public engine::ListSource {
 public:
  void Fields(engine::FieldVisitor& f);
  void ResetList(std::vector<VHChatData>& list);  // as long as it lives
  void UpdateListBox(bool focusLastLineForcedly);

  int GetNumberOfCells() override {
    return _ChatDataList ? static_cast<int>(_ChatDataList->size()) : 0;
  }
  float GetCellViewSize(int index) override { return (*_ChatDataList)[index].CellSize; }
  engine::Component* GetCellView(int index) override;

  std::function<void(const std::string& nickname)> OnNicknameClick = [](const auto&) {};

  engine::Ref<engine::ListView> _Scroller;
  engine::Ref<VHUIChatListItem> _Line, _Spacer;
  engine::Ref<engine::Text> HiddenChatBox;  // measures the lines

 private:
  std::vector<VHChatData>* _ChatDataList = nullptr;
};
