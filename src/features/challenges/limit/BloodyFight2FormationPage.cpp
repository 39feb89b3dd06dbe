#include "features/challenges/limit/BloodyFight2FormationPage.h"

#include "features/challenges/limit/LimitChallengeData.h"

static PageClass<BloodyFight2FormationPage> bloodyFight2FormationPageEntry{"DominateFormationPage", PopUp};

void BloodyFight2FormationPage::Sample() { LimitChallengeData::CSLimitChallengeInfo(); }
BFRun& BloodyFight2FormationPage::CurRun() const { return LimitChallengeData::Instance(); }

// The next news restore what was saved. The bloody fight's crew is saved as it fights: whoever has fallen comes back
// with the next raid.
void BloodyFight2FormationPage::DoClose(bool immediately) {
  CurRun().SaveFormationDataToLocal();
  BFFormationPageBase::DoClose(immediately);
}

void BloodyFight2FormationPage::OnClickFight() { LimitChallengeData::Instance().CSLimitChallengeFight(); }
