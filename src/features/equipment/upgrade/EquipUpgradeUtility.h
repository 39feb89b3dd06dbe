#pragma once
#include <map>
#include <string>
#include <string_view>

class CommonIcon;
class EquipData;
struct BagCell;
struct TableEquipLevelUpdate;

// What the tables say of the levels of equipment and of its promotions.
namespace EquipUpgradeUtility {
TableEquipLevelUpdate* GetByLevel(int level);  // the step that leads there; none if there is none
int GetAimNextLv(const EquipData& equip);      // -1 at the top

// Items and properties of a step, as the tables write them. They differ by the kind of piece, an EquipType.
std::string_view GetCost(const TableEquipLevelUpdate* step, int equipType);
std::string_view GetAttribute(const TableEquipLevelUpdate& step, int equipType);
std::map<int, double> GetKVByAttributeString(std::string_view properties);  // "1,100;3,0.05"

std::map<int, double> GetPromotePropDicByLevel(int promoteLevel, int equipType);  // what that promotion adds
std::string GetPromoteLevelString(int promoteLevel);                              // "+3"

void SetCommonIconEquipLevel(CommonIcon& icon, const EquipData& equip);
void SetCommonIconEquipLevel(CommonIcon& icon, const BagCell& cell);
}
