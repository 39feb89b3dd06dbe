/*
 * Joins the stage list of the base page with line-ups kept per formation type. Server replies fill
 * the list and the map, and the button handlers read them through the row of the chosen stage.
 */
#pragma once
#include "engine/widgets/Button.h"
#include "features/festivals/person/trials/CarnivalTrialPage.h"

struct TableCelebrationPersonNewTrialStage;
namespace msg {
struct CommonFormationData;
struct SCEnterCelebrationPersonNewTrail;
struct SCGetCommonFormation;
}

// Fights in which one hero must take part and only certain others may.
class PersonCarnivalHeroTrialPage : public CarnivalTrialPage {
 public:
  static std::string Sample() { return "Trials"; }  // its title
  void DoOpen() override;

 private:
  void InitChapterTabs(const msg::SCEnterCelebrationPersonNewTrail& reply);
  void AskFormations() const;
  void KeepFormations(const msg::SCGetCommonFormation& reply);
  // Null while no stage is chosen or when its row is not found, so callers test it first.
  const TableCelebrationPersonNewTrialStage* Stage() const;
  bool CheckFormation(const TableCelebrationPersonNewTrialStage& stage) const;

  void OnClickChallenge();
  void OnClickOpenFormation();
  void OnClickOpenHeroLimit();

  Ui<Text> leftTitleText{this, "leftTitleText"};
  Ui<Button> challenge{this, "challenge", &PersonCarnivalHeroTrialPage::OnClickChallenge};
  Ui<Button> formation{this, "formation", &PersonCarnivalHeroTrialPage::OnClickOpenFormation};
  Ui<Button> heroLimit{this, "heroLimit", &PersonCarnivalHeroTrialPage::OnClickOpenHeroLimit};

  // A type without an entry fails CheckFormation, as happens before the formations have arrived.
  std::map<int, msg::Ref<msg::CommonFormationData>> formationDic;  // by their type
};
