#pragma once
#include "engine/widgets/Button.h"
#include "ui/buttons/GraySwitch.h"
#include "ui/pictures/GroupSpriteKit.h"

struct TableHeroFashion;
struct TableSceneMounts;

// Mounts the animal that belongs to what the player wears, and dismounts.
class MountButton : public Component {
 public:
  void CheckRideMountState();
  void OnRideStateChange(bool isRiding);
  void OnTeamChange();
  void OnClickMountBtn();

 private:
  void OnEnable() override;

  Ui<Button> rideBtn{this, "rideBtn", &MountButton::OnClickMountBtn};
  Ui<GroupSpriteKit> rideOn{this, "rideOn"}, rideOff{this, "rideOff"};
};
