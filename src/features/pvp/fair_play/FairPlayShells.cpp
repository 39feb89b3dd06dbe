#include "engine/templates/Class.h"
#include "ui/pages/QXPage.h"

// The other pages and parts of the mode have no behaviour. They are here so that templates which name them load.
#define SHELL(Name, Base, Entry) \
  class Name : public Base {};   \
  static Entry<Name> entry##Name{#Name};
#define PAGE(Name) SHELL(Name, QXPage, PageClass)
#define PART(Name) SHELL(Name, Component, Class)

namespace FairPlayRank {
PAGE(FairPlayMainPage)
PAGE(FairPlayRankPage)
PAGE(FairPlayBPPage)
PAGE(FairPlayVSPage)
PAGE(FairPlayFinalPage)
PAGE(FairPlayFinalVSPage)
PAGE(FairPlayMatchViewPage)
PAGE(FairPlayRecordPage)
PAGE(FairPlayRewardPage)
PAGE(FairPlaySettlePage)
PAGE(FairPlayWinnerPage)
PAGE(FairPlaySetFormationPage)
PAGE(FairPlaySetSkillPage)

PART(BPAnimateCtrl)
PART(VSAnimateCtrl)
PART(FairPlayFinalGroup)
PART(FairPlayFinalRegion)
PART(FinalRegionBtn)
PART(FairPlayHeroItem)
PART(FairPlayHeroPreSelector)
PART(FairPlayHeroSkill)
PART(FairPlayPKCell)
PART(FairPlayPlayerCell)
PART(FairPlayRecordCell)
PART(FairPlayRewardListItem)
PART(FairPlaySkillItem)
PART(SelectedHeroSlot)
PART(WaitSelectHeroSlot)
PART(TopRankInfo)
PART(FairPlayResult)
}
