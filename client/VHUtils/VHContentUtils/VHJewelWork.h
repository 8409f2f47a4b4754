#pragma once

#include "client/VHUtils/VHContentUtils/VHForgeWork.h"

// An item whose sockets are worked on: which are open, what they hold, and what each action on the
// chosen one comes to.
struct VHJewelWork {
  enum E_SOCKET { NONE, CLOSED, FREE, FILLED };
  enum E_ACTION {
    OPEN,       // the sockets of an item without any
    DRAW_ANEW,  // how many are open
    SET,
    REMOVE,     // for silver; the jewel is lost
    TAKE_BACK,  // for gold, into the bag
    NUM_ACTIONS,
  };
  struct Price {
    int Silver = 0, Gold = 0;
  };

  VHSlotRef Object, Jewel;  // without a place: none
  int Socket = -1;          // the chosen one

  int OpenSockets() const;
  E_SOCKET State() const;         // of the chosen socket
  int JewelIn(int socket) const;  // 0: none
  int RefusalOfJewel() const;     // why the chosen socket takes none: a text, or 0
  // The name of an ability that one of the item's jewels raises as well as this one, or 0. What only
  // jewels do never clashes.
  int ClashWith(VHItemRow jewel) const;

  bool IsOffered(E_ACTION action) const;
  static Price PriceOf(E_ACTION action);
  bool CanStart(E_ACTION action) const;  // with the avatar's money
  VHForgeAnswer Start(E_ACTION action) const;
  int Obstacle(E_ACTION action) const;  // what the player saw has changed since: a text, or 0
  bool Send(E_ACTION action) const;     // asks the server; false: refused
};
