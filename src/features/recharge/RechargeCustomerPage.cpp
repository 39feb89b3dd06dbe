/*
 * Registers a pop-up whose button opens one of two customer service addresses, chosen by the
 * player's vipkf; other values open nothing.
 */
#include "features/recharge/RechargeCustomerPage.h"

#include "data/player/PlayerData.h"
#include "platform/QMPlugin.h"
#include "tables/TableConfig.h"

static PageClass<RechargeCustomerPage> rechargeCustomerPageEntry{"RechargeCustomerPage", PopUp};

void RechargeCustomerPage::OnClickGoto() {
  if (Me().vipkf == 1) QMPlugin::OpenURL(std::string(TableConfig::VipCustomerURL));
  if (Me().vipkf == 2) QMPlugin::OpenURL(std::string(TableConfig::VipCustomerURL2));
}
