#pragma once
#include "features/heroes/views/FormationSubBase.h"

// The player's own formation.
class SelfFormationSub : public FormationSubBase {
 public:
  using FormationSubBase::FormationSubBase;

 protected:
  FormationType DoOpen() override;
};

// One that a feature has handed over.
class FixedFormationSub : public FormationSubBase {
 public:
  using FormationSubBase::FormationSubBase;

 protected:
  FormationType DoOpen() override;
};

// Another player's, of whom little is known.
class OtherFormationSub : public FormationSubBase {
 public:
  using FormationSubBase::FormationSubBase;
  void OnClickFormation() override;

 protected:
  FormationType DoOpen() override;
  bool HasTab(FormationType type, const HeroData* hero) const override;
  bool CanGrow(const HeroData&) const override { return false; }
};

// That of the rogue mode, also in the mode's collection.
class RogueFormationSub : public FixedFormationSub {
 public:
  using FixedFormationSub::FixedFormationSub;
  void OnClickFormation() override;

 protected:
  bool HasTab(FormationType type, const HeroData*) const override { return type == FormationType::RoguePVE; }
  bool CanGrow(const HeroData&) const override { return false; }
};
