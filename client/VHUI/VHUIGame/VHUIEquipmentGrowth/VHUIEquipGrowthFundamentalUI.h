#pragma once

#include "client/VHCommon/VHRequestRun.h"
#include "client/VHUI/VHUICommon/VHResultSequence.h"
#include "client/VHUI/VHUICommon/VHUIPanel.h"
#include "client/VHUI/VHUIGame/VHUIEquipmentGrowth/VHUIEquipGrowthItem.h"
#include "client/VHUtils/VHContentUtils/VHForgeWork.h"

// What all tabs of the forge share: they open empty, take items from the bag, and ask the server for
// one step after the other. From the first request until the last result has been shown the player
// can do nothing else; however a run ends, the screen is free again.
class VHUIEquipGrowthFundamentalUI : public VHUIPanel {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnDisabled() override;

  void Open();
  void Close() { Owner().SetActive(false); }
  virtual void OnInvenItemSelect(const VHSlotRef& item) = 0;  // tapped in the bag
  virtual void ReSetUI() = 0;                                 // takes everything off
  virtual bool IsEmpty() const = 0;                           // nothing lies there
  bool IsBusy() const { return _Run.IsRunning(); }

  std::function<void()> RefreshBagUI;  // given by the dialog

  engine::Ref<VHUIEquipGrowthObjItem> _GrowthObjectItem;
  engine::Ref<VHUIEquipGrowthMaterialItem> _GrowthMaterialItem;

 protected:
  // Shows why not, or asks first, or goes on at once. `color` is that of the question.
  void Answer(const VHForgeAnswer& answer, std::function<void()> go,
              std::optional<engine::Color> color = {});
  void StartRun(VHRequestRun::Next next);
  void StopRun();
  // Whether a reply is to the request of this tab.
  bool IsAwaiting() const { return IsBusy() && !_Result.IsPlaying(); }
  // Takes the object as it is after a result; false if it has gone.
  static bool Reload(VHSlotRef& object);

  VHRequestRun _Run;
  VHResultSequence _Result;
};
