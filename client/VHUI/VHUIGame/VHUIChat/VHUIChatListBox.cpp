/*
 * Feeds the chat window's scrolling list from a vector it doesn't own, measuring each line once
 * and deciding whether the view follows new text. Element 0 of that vector isn't a line but a
 * spacer, whose height pushes a short chat down to the bottom edge. ResetList must come first;
 * until then updates do nothing.
 */
#include "client/VHUI/VHUIGame/VHUIChat/VHUIChatListBox.h"

#include <algorithm>

COMPONENT(VHUIChatListItem);
COMPONENT(VHUIChatListBox);

void VHUIChatListItem::Set(VHUIChatListBox* owner, const VHChatData& chatData) {
  _Owner = owner;
  _ChatTxt->Set(chatData.ChatText);
}

void VHUIChatListItem::OnPointerClick(const engine::Pointer& p) {
  const std::string nickname = _ChatTxt->LinkAt(p.position);
  if (_Owner && !nickname.empty()) _Owner->OnNicknameClick(nickname);
}

void VHUIChatListBox::Fields(engine::FieldVisitor& f) {
  f(FIELD(_Scroller));
  f(FIELD(_Line));
  f(FIELD(_Spacer));
  f(FIELD(HiddenChatBox));
}

void VHUIChatListBox::ResetList(std::vector<VHChatData>& list) {
  _ChatDataList = &list;
  _Scroller->SetSource(this);
  UpdateListBox(true);
}

void VHUIChatListBox::UpdateListBox(bool focusLastLineForcedly) {
  constexpr float kNearEnd = 100;
  if (!_ChatDataList || _ChatDataList->empty()) return;
  const float width = engine::SizeOf(HiddenChatBox->Owner()).x;
  float height = 2 * _Scroller->inset;
  for (std::size_t i = 1; i < _ChatDataList->size(); ++i) {
    VHChatData& entry = (*_ChatDataList)[i];
    // Measuring is done once and kept in the entry; zero or less means not measured yet.
    if (entry.CellSize <= 0) {
      HiddenChatBox->Set(entry.ChatText);
      entry.CellSize = HiddenChatBox->HeightAt(width);
    }
    height += entry.CellSize + (i > 1 ? _Scroller->gap : 0);
  }
  const float view = _Scroller->ViewLength();
  // With a view of 400 and lines of 150 in all the spacer gets 250; once the lines fill the view
  // it gets 0.
  _ChatDataList->front().CellSize = std::max(view - height, 0.f);
  // At height 1000, view 400 and offset 450, 550 is more than 500, so the reader's place is kept.
  // At offset 520 only 480 remain and the list jumps to the end.
  if (!focusLastLineForcedly && height - _Scroller->Offset() > view + kNearEnd)
    _Scroller->ReloadInPlace();
  else
    _Scroller->ReloadAtEnd();
}

engine::Component* VHUIChatListBox::GetCellView(int index) {
  VHUIChatListItem* cell = _Scroller->TakeRow(index == 0 ? _Spacer : _Line);
  cell->Set(this, (*_ChatDataList)[index]);
  return cell;
}
