#pragma once
#include "battle/units/actors/ActorCell.h"

// The hero on show: a body as those in a battle, with all the models that its skill turns it into, but of no unit.
class SceneHeroCell : public ActorCell {
 public:
  void LoadDefaultModel(int modelId);
  SailorAnimation* GetAnimationCtrl() const { return curModelCell ? curModelCell->GetAnimationCtrl() : nullptr; }
  ModelRenderKit* GetModelRenderKit() const { return curModelCell ? curModelCell->GetModelRenderKit() : nullptr; }

 private:
  LoadEventManager& Loads() const override;
  ModelCell& AddCellTo(Node& place) const override;
};
