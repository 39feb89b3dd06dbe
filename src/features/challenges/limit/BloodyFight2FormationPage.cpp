/*
 * Ties the shared formation page to the limit challenge. LimitChallengeData supplies the run, and
 * its fight request keeps the same checks as on BloodyFight2Page.
 */
#include "features/challenges/limit/BloodyFight2FormationPage.h"

#include "features/challenges/limit/LimitChallengeData.h"

static PageClass<BloodyFight2FormationPage> bloodyFight2FormationPageEntry{"DominateFormationPage", PopUp};

void BloodyFight2FormationPage::Sample() { LimitChallengeData::CSLimitChallengeInfo(); }
BFRun& BloodyFight2FormationPage::CurRun() const { return LimitChallengeData::Instance(); }
void BloodyFight2FormationPage::OnClickFight() { LimitChallengeData::Instance().CSLimitChallengeFight(); }
