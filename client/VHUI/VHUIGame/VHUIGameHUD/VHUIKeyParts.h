#pragma once

#include "client/VHUI/VHUICommon/VHUIDlgBox.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/PressGesture.h"

// What the skill buttons and the quick slots share.

constexpr int VHUIKeyWeaponSlot = 5;  // of the equipment: another weapon has other skills

// Taps and long presses on a key, whether or not its button is enabled: an empty one still opens the
// dialog that fills it.
engine::PressGesture& VHUIKeyPress(engine::GameObject& key);

// Whether the local player is in a state to use any key: not without one, dead or stunned.
bool VHUICanUseKeys();

// The rest that a key needs after its use; its picture empties meanwhile.
class VHUICoolTime {
 public:
  void Start(float seconds, engine::Image* picture);  // null: nothing is shown
  void Clear();
  void Update();  // in each frame
  bool IsRunning() const { return _CurCoolTime > 0; }

 private:
  void Show();

  float _CoolTime = 0, _CurCoolTime = 0;  // its length, and what is left
  engine::Ref<engine::Image> _CoolImg;
};

// The dialog in which the player chooses what lies on a key.
class VHUIRegisterDlg {
 public:
  // Slots below 100 are quick slots; a skill button has 100 and its place in the avatar's list.
  void Open(int slotIndex);
  void Close();

 private:
  engine::Ref<VHUIDlgBox> _RegisterDlg;
};
