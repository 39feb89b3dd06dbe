/*
 * Fills the ladder's popup with the heroes that one trial stage demands and permits, all taken
 * from the parameters it is opened with.
 */
#include "features/festivals/person/trials/PersonCarnivalHeroLimitPage.h"

#include "queries/TableHeroBlo.h"

static PageClass<PersonCarnivalHeroLimitPage> personCarnivalLimitEntry{"PersonCanival/PersonCarnivalHeroLimitPage",
                                                                       PopUp};

void PersonCarnivalHeroLimitPage::DoOpen() {
  LadderBucketHeroPage::DoOpen();
  const auto param = Params().GetOr(Parameter());
  RefreshUI(param.optionalHeroIds);
  RefreshLimitUI({param.requiredHeroId});
  RefreshBuff({});  // those are the ladder's
  // Without a required hero there is no name to look up, and both texts keep what they held.
  if (param.requiredHeroId <= 0) return;
  heroNameText = std::string(TableHeroBlo::GetHeroName(param.requiredHeroId));
  heroDescText = param.requiredHeroDesc;
}
