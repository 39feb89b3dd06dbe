#pragma once
#include "features/bounty/lists/BountyTargetCard.h"

// All about one bounty, and the button that accepts it.
class TargetZoomIn : public BountyTargetCard {
 public:
  void SetData(const Target& shown);
  void DoClose() { node.SetActive(false); }
  Callback<void()> onAccepted;

  void OnEnable() override;

 private:
  void AcceptBountyHunt();
  void SuccessedAcceptTarget();

  Ui<Text> publisher{this, "publisher"};
  Ui<Button> acceptBtn{this, "acceptBtn", &TargetZoomIn::AcceptBountyHunt};
  Ui<Button> closeZoom{this, "closeZoom", &TargetZoomIn::DoClose};
};
