/*
 * Maps a gather type to its texts, picture and server name, and reads the item a resource yields
 * out of its table text.
 */
#include "features/automatic_play/gathering/GatherKind.h"

#include "base/Find.h"
#include "base/Parse.h"
#include "base/Text.h"
#include "protocol/collection.h"
#include "tables/TableSceneResourceDetail.h"

const GatherKind* GatherKind::Find(int kind) {
  using enum msg::SceneResourceTypeEnum;
  // The position is the kind, 0 for herbs and 1 for materials, so reordering the rows would change
  // what the table's types mean.
  static constexpr GatherKind kinds[] = {
      {"HerbPick", "HerbPickType", "HerbPickDesc", "autoPick_caoyao", SCENE_RESOURCE_TYPE_HERBAL},
      {"MaterialPick", "MaterialPickType", "MaterialPickDesc", "autoPick_wuliao", SCENE_RESOURCE_TYPE_WOOD},
  };
  return At(kinds, kind);
}

// "1001,212001:1,3;..."
std::optional<msg::ItemBase> GatheredItem(const TableSceneResourceDetail& resource) {
  // From the example above, the part before the colon is "1001,212001", giving type 1001 and id
  // 212001. The amounts after it are not read.
  const auto numbers = text::Split(text::Split(resource.result, ":")[0], ",");
  const auto type = text::Parse<int>(numbers[0]), id = text::Parse<int>(numbers.size() > 1 ? numbers[1] : "");
  if (!type || !id) return std::nullopt;
  return msg::ItemBase{.id = *id, .type = *type, .num = 1};
}
