#pragma once
#include "engine/templates/Ui.h"
#include "story/dialogs/talks/ComplexDialogCell.h"

class DialogActor;

// Where the actors of a talk stand: five slots from left to right, of which the outer ones are in front. Whoever comes
// enters from their side, and leaves there. One who stays only moves to the new place.
class DialogStage : public Component {
 public:
  Routine Show(std::shared_ptr<const ComplexDialogCellData> cell);  // until all stand
  DialogActor* ActorAt(int slot) const;
  std::map<int, Handle<DialogActor>> Actors() const;
  void SetPaused(bool paused);

 private:
  struct Standing {
    Handle<DialogActor> actor;
    DialogActorStartPosition side = DialogActorStartPosition::None;
    Vec3 rotation;
    bool isNew = true;
  };
  struct Pose {
    Vec3 position, rotation, scale;
  };

  void Cast(const ComplexDialogCellData& cell);
  DialogActor* MakeActor(const ComplexDialogActorData& data) const;
  bool AllReady() const;
  using Delays = std::array<float, ComplexDialogCellData::slots>;
  DialogActorStartPosition SideOf(int slot) const;
  Delays DelaysOfEntries() const;
  float Move();  // answers how long it takes
  float MoveActor(Node& actor, const Pose& from, const Pose& to, float delay) const;
  template <class Tween>
  bool Begin(Node& actor, const Vec3& from, const Vec3& to, float delay) const;  // unless there is no way to go
  Pose PoseOf(int slot, const ComplexDialogActorData& data) const;
  Vec3 BehindTheScenes(DialogActorStartPosition side, Vec3 from) const;
  Vec3 PlaceOfMark(const Node& mark) const;

  Ui<Node> posL0{this, "posL0"}, posR0{this, "posR0"}, posM0{this, "posM0"};  // beyond the stage
  UiList<Node> positions{this, "positions", ComplexDialogCellData::slots};
  Setting<float> defaultActorScale{this, "defaultActorScale", 1.5f};
  Setting<float> tweenDuration{this, "tweenDuration", 0.25f}, tweenDelay{this, "tweenDelay", 0.1f};
  Setting<float> zFront{this, "zFront", 700.f}, zStep{this, "zStep", 700.f};

  std::array<Standing, ComplexDialogCellData::slots> standing;
  std::vector<Standing> leaving;
};
