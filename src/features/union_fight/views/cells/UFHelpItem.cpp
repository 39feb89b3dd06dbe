/*
 * Fills a help row from a table row; both setters pass their name and description to Tell, which
 * puts the name in brackets.
 */
#include "features/union_fight/views/cells/UFHelpItem.h"

#include "engine/templates/Class.h"
#include "features/union_fight/UnionFightBattleCtrl.h"
#include "tables/TableUSFFortressDetail.h"
#include "tables/TableUSFRouteDetail.h"
#include "ui/pictures/ShowPicture.h"

static Class<UFHelpItem> ufHelpItemEntry{"UFHelpItem"};

void UFHelpItem::SetFortress(const TableUSFFortressDetail& detail) {
  const bool isBlue = UnionFightBattleCtrl::Instance().SelfCamp == msg::USFCampType::USF_CAMP_BLUE;
  // The picture follows the player's own camp, and any camp but blue counts as red: iconName
  // "tower" gives "blue_tower" or "red_tower".
  ShowPicture(*tkitIcon, TextureType::UF_FORTRESS, fmt::format("{}_{}", isBlue ? "blue" : "red", detail.iconName));
  Tell(detail.typeName, detail.typeDesc);
}

void UFHelpItem::SetRoute(const TableUSFRouteDetail& detail) { Tell(detail.routeName, detail.routeDesc); }

void UFHelpItem::Tell(std::string_view name, std::string_view description) {
  itemName = fmt::format("【{}】", name);
  itemDesc = std::string(description);
}
