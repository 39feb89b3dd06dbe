/*
 * Fills a popup with the ways to get lucky cards. Opening it asks the server for the progress of
 * these ways; the reply goes to InitData, which may put the mall in front and hands one entry to
 * each row. A row keeps its entry, shows either a completed mark or a button, and uses the entry's
 * switch and page names when the button is clicked.
 */
#include "features/mini_games/lucky_cards/LuckGetCardPage.h"

#include "features/heroes/UIFormationPageParam.h"
#include "framework/switches/SwitchManager.h"
#include "tables/TableConfig.h"

static Class<LuckGetCardItem> luckGetCardItemEntry{"LuckGetCardItem"};
static PageClass<LuckGetCardPage> luckGetCardPageEntry{"LuckGetCardPage", PopUp};

static constexpr std::string_view mall = "Mall";

void LuckGetCardPage::DoOpen() {
  On(&LuckGetCardPage::InitData);
  Ask(msg::CSGetLuckyCardProgress{});
  QXPage::DoOpen();
}

void LuckGetCardPage::InitData(const msg::SCGetLuckyCardProgress& reply) {
  auto ways = reply.cardsInfo;
  if (TableConfig::CanGetLuckyCardFromMall == "Yes") {
    // The mall has no progress to count. Its two counts of -1 make SetData hide the progress text.
    ways.insert(ways.begin(), msg::LuckyCardProgressInfo{.showName = T("GoToShopBuyLuckyCard"),
                                                         .currNum = -1,
                                                         .allNum = -1,
                                                         .switchName = std::string(mall),
                                                         .pageName = "ShoppingPage"});
  }
  itemPerfab.Show(ways, [](LuckGetCardItem& row, const auto& way) { row.SetData(*way); });
}

void LuckGetCardItem::SetData(const msg::LuckyCardProgressInfo& way) {
  info = way;
  title = info.showName;
  progressValue.SetActive(info.currNum >= 0 || info.allNum >= 0);
  progressValue = fmt::format("{}/{}", +info.currNum, +info.allNum);
  // With 3 of 3 the way is completed, with 2 of 3 the button stays. The mall's counts are equal
  // too, -1 and -1, so without the check of its name it would pass for completed.
  const bool isOver = info.currNum == info.allNum && info.switchName != mall;
  completed.SetActive(isOver);
  goToBtn.SetActive(!isOver);
}

void LuckGetCardItem::OnClickGoToBtn() {
  auto& switches = SwitchManager::Instance();
  // A switch that is off gives the player a message in place of the page.
  if (!switches.GetSwitchStates(info.switchName)) return switches.CreateMessagePropTips(info.switchName);
  if (info.pageName == "UIFormationPage")
    return OpenPage(info.pageName, UIFormationPageParam{.style = FormationStyle::SELF, .type = FormationType::Info});
  OpenPage(info.pageName);
}
