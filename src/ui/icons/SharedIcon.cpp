#include "ui/icons/SharedIcon.h"

#include "base/Cells.h"
#include "features/bag/ItemTipsPageParam.h"
#include "features/equipment/EquipInfoParam.h"
#include "features/town/MessageBoxWindowCost.h"
#include "ui/pages/PageManager.h"
#include "ui/widgets/Spawn.h"
#include "ui/widgets/ViewLists.h"

namespace {
msg::ItemBase ParseReward(std::string_view piece) {
  const auto parts = text::Split(piece, ",");
  const auto numbers =
      parts.size() < 3 ? std::nullopt : cells::Entry<int, int, int>(parts, std::make_index_sequence<3>());
  if (!numbers) throw InvalidOperation(fmt::format("\"{}\" is no reward", piece));
  const auto [type, id, num] = *numbers;
  return {.id = id, .type = type, .num = num};
}

void ShowSprite(Node& icon, std::string_view part, const std::string& spriteName) {
  Node* picture = icon.Find(part);
  if (auto* kit = picture ? picture->Get<GroupSpriteKit>() : nullptr) kit->SetSpriteName(spriteName);
}
}

CommonIcon* CommonMethod::GetCommonIcon(Node& parent) {
  return Spawn<CommonIcon>("restobundle/Prefab/CommonIcon", parent);
}

auto CommonMethod::GetRewardList(const ItemList& rewards, const CommonIcon& clone, Node& parent, Icons haveReward,
                                 bool moreRewardHide) -> Icons {
  size_t used = 0;
  for (const auto& reward : rewards) {
    CommonIcon& icon = ViewAt(haveReward, used++, clone, parent);
    icon.SetMain(*reward);
    icon.node.SetActive(true);
  }
  for (; moreRewardHide && used < haveReward.size(); ++used) haveReward[used]->node.SetActive(false);
  return haveReward;
}

auto CommonMethod::GetRewardList(std::string_view rewardStr, const CommonIcon& clone, Node& parent, Icons haveReward,
                                 bool moreRewardHide) -> Icons {
  if (rewardStr.empty()) return haveReward;
  ItemList rewards;
  for (const auto piece : text::Split(rewardStr, ";")) rewards.push_back(ParseReward(piece));
  return GetRewardList(rewards, clone, parent, std::move(haveReward), moreRewardHide);
}

auto CommonMethod::CreateCommonIcons(const CommonIcon& clone, const IconSprites& sprites) -> Icons {
  const auto& [heroes, items, nums, others, otherNums] = sprites;
  if (heroes.size() != items.size() || heroes.size() != nums.size() || others.size() != otherNums.size()) return {};
  Icons icons;
  const auto make = [&](size_t place, const std::string& spriteName, int num) -> Node& {
    CommonIcon& icon = *icons.emplace_back(CopyCreated(clone, nullptr));
    icon.node.SetName(std::to_string(place));
    icon.SetData(spriteName, TextureType::ITEM, "", std::to_string(num));
    ShowSprite(icon.node, "HeroIcon", spriteName);  // where its template has a place for that
    return icon.node;
  };
  for (size_t i = 0; i < heroes.size(); ++i) {
    if (nums[i] > 0) ShowSprite(make(i, heroes[i], nums[i]), "ItemIcon", items[i]);
  }
  for (size_t i = 0; i < others.size(); ++i) {
    if (otherNums[i] <= 0) continue;
    if (Node* unused = make(heroes.size() + i, others[i], otherNums[i]).Find("ItemIcon")) unused->SetActive(false);
  }
  return icons;
}

void CommonMethod::ShowDescription(int id, TextureType type, int itemBaseType, int64_t number) {
  if (type == TextureType::HERO2D) return;
  if (type == TextureType::EQUIP) {
    return OpenPage(
        "EquipInfoPage",
        EquipInfoParam{.equipId = id, .equipType = itemBaseType, .openType = EquipPageOpenType::PageWithOKBtn});
  }
  OpenPage("ItemTipsPage", ItemTipsPageParam{.itemTipsType = ItemTipsType::NormalInfoItem,
                                             .itemId = id,
                                             .itemBaseType = static_cast<msg::ItemBaseType>(itemBaseType),
                                             .numOut = static_cast<int>(std::min<int64_t>(number, INT32_MAX))});
}

void CommonMethod::GetCostWinBox(Node& parent, const std::string& title, const std::string& content,
                                 const std::string& name, const msg::ItemBase& item, Callback<void(int)> callback) {
  auto* box = Spawn<MessageBoxWindowCost>("restobundle/Prefab/MessageBoxWindowCost", parent);
  if (box) box->Init(title, content, name, item, std::move(callback), BoxType::TwoButtom);
}
