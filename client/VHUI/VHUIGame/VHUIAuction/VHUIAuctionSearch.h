#pragma once

#include <optional>

#include "client/VHUI/VHUIGame/VHUIAuction/VHUIAuctionItem.h"
#include "client/VHUI/VHUIGame/VHUIAuction/VHUIAuctionOption.h"
#include "client/VHUI/VHUIGame/VHUIRank/VHUIRankPage.h"
#include "engine/ui/InputField.h"
#include "engine/ui/ListView.h"

// The market's search page. The server is asked for one sort at a time; all else is chosen from the
// answer, which is kept and used again for a while.
class VHUIAuctionSearch : public engine::Component, public engine::ListSource {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;

  void Init(IVHUIAuctionCommon* owner);
  void Open();
  void Close();
  bool IsOpen() const { return _IsOpen; }

  // ---- The answer to a search
  void Keep(IVHUIAuctionCommon::Listings listings) { _SavedAuctionList = std::move(listings); }
  void EnrollItemList();  // the dialog's list is a new answer
  void RerollItemList();  // something else is wanted of the answer
  void UpdateList();      // something was bought
  void RemoveItemAtList(int tMarketInfoIndex);

  void OnSerachBtnClick();
  void OnArrayBtnClick();
  void ResetFilterOption();

  int GetNumberOfCells() override;
  float GetCellViewSize(int) override { return _CellSize; }
  engine::Component* GetCellView(int index) override;

  engine::Ref<engine::InputField> _SearchInputField;
  engine::Ref<VHUIButton> _SearchBtn, _WeaponBtn, _ArmorBtn, _DecoBtn, _PotionBtn, _ETCBtn,
      _ItemGradeBtn, _ResetFiliterButton, _ArrayBtn;
  engine::Ref<VHUIAuctionOption> _WeaponOption, _ArmorOption, _DecoOption, _PotionOption,
      _EtcOption;
  engine::Ref<engine::Text> _ItemGradeLabel, _EmptyLabel;
  engine::Ref<VHUISoloAuctionOption> _ItemGradeOption;
  engine::Ref<engine::GameObject> _MenuViewRect;
  engine::Ref<engine::Image> _ArrayBtnIco;
  engine::Ref<VHUIRankPage> _Page;
  engine::Ref<engine::ListView> _Scroller;
  engine::Ref<VHUIAuctionItem> _Row;
  int _ResearchTimeLimitMinute = 10, _DataCountPerPage = 1;
  float _CellSize = 80;

 private:
  std::vector<VHUIAuctionOption*> Options() const;  // as in ItemFilter::Categories
  void OptionInit();
  void OnCategoryClick(VHUIAuctionOption& option);
  void OnClickOption(const ItemFilter::Category& category, VHEnum::E_ITEM_SORT sort);
  void OnClickItemGradeButton();
  void OnClickItemGradeOption(VHEnum::E_ITEM_GRADE grade);
  void CloseOptions();
  void ApplyContentSize();
  void ShowGrade();
  void SetAscending(bool isAscending);
  void ShowList();
  int FirstOfPage() const { return (_Page->CurrPage() - 1) * _DataCountPerPage; }

  IVHUIAuctionCommon* _Owner = nullptr;
  bool _IsOpen = false, m_IsAscending = true;
  std::int64_t _LastSearchTime = 0;  // UTC milliseconds
  VHEnum::E_ITEM_SORT _LastSearchSort = VHEnum::E_ITEM_SORT::NONE;
  std::optional<IVHUIAuctionCommon::Listings> _SavedAuctionList;
};
