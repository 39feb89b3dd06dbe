/*
 * Serves many activities with one poster: the table row places the button, and welfareType decides
 * where a press leads. Activities needing more than a page opened have their own entry in
 * activityWays; the others open the page named in their row.
 */
#include "features/welfare/shortcuts/HeroExpItemDouble.h"

#include "base/Find.h"
#include "common/SceneChecks.h"
#include "features/copies/ultimate/UltimateChallengeData.h"
#include "features/guide/QxGuideFlagManager.h"
#include "features/heroes/UIFormationPageParam.h"
#include "features/home_land/HomeLandData.h"
#include "features/town/buttons/TownAction.h"
#include "features/welfare/TableActivityDataBlo.h"
#include "tables/Positions.h"
#include "ui/boxes/Confirm.h"
#include "ui/pages/PageManager.h"

static Class<HeroExpItemDouble> heroExpItemDoubleEntry{"HeroExpItemDouble"};

namespace {
using Activity = msg::ActivityType;

// The type is a template argument because ActivityWay holds plain functions without parameters, so
// one function is made for each turntable.
template <int Type>
void OpenTurntable() {
  const TownGate gate{.refuses = [] { return CommonMethod::IsInFieldAndCanFight(); }};
  if (gate.Lets()) OpenPage(Type == Activity::TurnTableActivity ? "ActivityTurnPage" : "ActivityTurnPage_3", Type);
}

void LevelUpHeroes() {
  OpenPage("UIFormationPage", UIFormationPageParam{.style = FormationStyle::SELF, .type = FormationType::LevelUp});
}

void BlessHomeLand() {
  // Checked before the poster's page is closed, so a refused player stays where they were and
  // reads the tip.
  if (!QxGuideFlagManager::Instance().GetFlagValue("homeLandOpenEnd")) return Tip(T("blessBeforeFirstIn"));
  ClosePage("NewActivityEnjinPage");
  TownAction::Press("HomeLand");
  HomeLandData::Instance().GoToBlessingTree();
}

void GoToUltimateChallenge() {
  ClosePage("NewActivityEnjinPage");
  UltimateChallengeData::OpenActivityUltimateChallenge();
}

struct ActivityWay {
  int type;
  void (*go)();
};
// Entries here go before the page name in the table row. The lambdas must capture nothing, or they
// could not become plain function pointers.
constexpr ActivityWay activityWays[] = {
    {Activity::TurnTableActivity, &OpenTurntable<Activity::TurnTableActivity>},
    {Activity::TurnTableActivityNew, &OpenTurntable<Activity::TurnTableActivityNew>},
    {Activity::CatchActionActivity, [] { TownAction::Press("CatchAction"); }},
    {Activity::HeroExpItemDoubleActivity, &LevelUpHeroes},
    {Activity::SecretFight, [] { TownAction::Press("SecretFight"); }},
    {Activity::BlessActivity, &BlessHomeLand},
    {Activity::TeamBoss, [] { TownAction::Press("TeamBossActivity"); }},
    {Activity::NavyFight, [] { TownAction::Press("YearActivity"); }},
    {Activity::VideoRecruit, [] { TownAction::Press("VideoRecruitBtn"); }},
    {Activity::UltimateChallenge, &GoToUltimateChallenge},
};
}

// Sends nothing to the server, and uses the moment to place the button. A missing row or a
// position that cannot be read falls back to a default Vec3.
void HeroExpItemDouble::Request() {
  const auto* row = TableActivityDataBlo::GetActivityDataById(welfareType);
  const auto place = row ? CommonMethod::TryGetVec3(row->position) : std::nullopt;
  buttonClick->node.rect->SetAnchored3D(place.value_or(Vec3()));
}

void HeroExpItemDouble::OnButtonClick() {
  // Having found a way, it stops here, so the row's page is not opened as well.
  if (const auto* way = Find(activityWays, &ActivityWay::type, welfareType)) return way->go();
  const auto* row = TableActivityDataBlo::GetActivityDataById(welfareType);
  // Without a row or a name in it the press does nothing.
  if (row && !row->activityName.empty()) OpenPage(std::string(row->activityName));
}
