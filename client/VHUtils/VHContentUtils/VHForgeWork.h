#pragma once

#include <string>

#include "client/VHDefine/E_FORGE_TYPE.h"
#include "client/VHUtils/VHContentUtils/VHItemRow.h"
#include "client/VHUtils/VHContentUtils/VHSlotRef.h"

// What a tap on an action of the forge comes to.
struct VHForgeAnswer {
  enum E_DO {
    NOTHING,
    GO,
    ASK,     // Text first, and a yes
    REFUSE,  // Text says why
    FORBID,  // the same, in red
  };
  E_DO Do = NOTHING;
  std::string Text;
  bool Destroys = false;  // what is asked for may cost an item or a jewel
};

// What lies on a tab of the forge, and what comes of it there. Jewels have rules of their own
// (VHJewelWork).
struct VHForgeWork {
  enum E_PLACE { OBJECT, MATERIAL, BONUS, NOWHERE };
  struct Cost {
    int Amount = -1;  // none
    bool IsGold = false;
    bool CanPay() const;  // with what the avatar owns
  };

  VHEnum::E_FORGE_TYPE Tab = VHEnum::E_FORGE_TYPE::ENHANCE;
  VHSlotRef Object, Material, Bonus;  // without a place: none

  // ---- Laying things on
  E_PLACE PlaceOf(const VHSlotRef& item) const;  // NOWHERE: the tab is cleared
  int RefusalOf(VHItemRow object) const;         // a text, or 0

  // ---- The next step
  bool IsFull() const { return Object && Material; }
  bool IsCompleted() const;  // there is no further one
  Cost Price() const;
  bool CanStart() const;  // with what the avatar owns
  VHForgeAnswer Start() const;
  // Why that many steps can't be asked for now: a text, or 0.
  int Obstacle(int steps) const;
  bool Send() const;  // asks the server; false: refused

  // ---- Enhancing, which can destroy the object, and goes on for up to five steps
  static constexpr int MOST_STEPS = 5;
  int RiskText() const;  // 0: nothing to say
  bool CanStartFive() const;
  VHForgeAnswer StartFive() const;
};
