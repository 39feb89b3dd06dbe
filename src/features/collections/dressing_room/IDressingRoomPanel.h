#pragma once
#include "engine/templates/Ui.h"

class DressingRoomPage;

// One of the two halves of the dressing room.
class IDressingRoomPanel : public Component {
 public:
  void RegisterBasePage(DressingRoomPage& page) { basePage = page; }
  virtual void Show() { node.SetActive(true); }
  void Hide() { node.SetActive(false); }
  virtual void Refresh() = 0;

 protected:
  Handle<DressingRoomPage> basePage;
};
