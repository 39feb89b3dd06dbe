/*
 * Lists the activities of a season with their days and marks those that are running. DoOpen takes
 * the title from the season's row in the parameter and asks the server, whose reply fills one item
 * for each activity.
 */
#include "features/festivals/person/PersonCarnivalActivityPage.h"

#include "framework/time/ServerTimerTool.h"
#include "protocol/carnival.h"
#include "tables/TableCelebrationPersonOpen.h"

static Class<PersonCarnivalEnterTimeItem> carnivalTimeItemEntry{"PersonCarnivalEnterTimeItem"};
static PageClass<PersonCarnivalActivityPage> carnivalActivityEntry{"PersonCanival/PersonCarnivalActivityPage", PopUp};

void PersonCarnivalEnterTimeItem::Init(int type, int64_t startTime, int64_t endTime) {
  static constexpr const char* names[] = {"PersonCarnival_Trial", "PersonCarnival_Pass",     "PersonCarnival_Gifts",
                                          "PersonCarnival_Sign",  "PersonCarnival_HeroTask", "PersonCarnival_Shop",
                                          "PersonCarnival_Quiz",  "PersonCarnival_NewTrial"};
  // Types count from 1, so type 3 takes the name at place 2, PersonCarnival_Gifts. Where no name
  // is found the text is empty, but the days still show.
  const char* name = At(names, type - 1);
  nameText = name ? T(name) : "";
  const auto day = [](int64_t time) { return ServerTimerTool::Java2CSTimeLocale(time).Text("yyyy/MM/dd"); };
  timeText = day(startTime) + " - " + day(endTime);
  const int64_t now = ServerTimerTool::CurrentUTCJavaTime();
  // Compares the exact times, both ends included, and not the days shown: an activity that ends at
  // noon is closed that evening.
  isOpen.SetActive(now >= startTime && now <= endTime);
}

PersonCarnivalActivityPage::Parameter PersonCarnivalActivityPage::Sample() {
  return tableCelebrationPersonOpenDao.GetById(1);
}

void PersonCarnivalActivityPage::DoOpen() {
  QXPage::DoOpen();
  On(&PersonCarnivalActivityPage::Show);
  // Without a season the title is left alone, and the list is still asked for.
  if (const auto* season = Params().GetOr(Parameter())) seasonTitle = season->mainTitle;
  Tell(msg::CSEnterCelebrationPerson{});
}

void PersonCarnivalActivityPage::Show(const msg::SCEnterCelebrationPerson& season) {
  enters.Show(season.activitys, [](PersonCarnivalEnterTimeItem& item, const auto& activity) {
    item.Init(activity->type, activity->startTime, activity->endTime);
  });
}
