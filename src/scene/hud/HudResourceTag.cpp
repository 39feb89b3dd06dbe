/*
 * Shows a row of marks for a resource, as many as it can be gathered in total. The place of a mark
 * in the row decides its state: free ones come first, then those being gathered, then the used
 * ones. SetResourceTag builds the row, while OnFrame only shows or hides it by distance.
 */
#include "scene/hud/HudResourceTag.h"

#include "engine/templates/Class.h"
#include "engine/widgets/Theme.h"
#include "scene/hud/HudSprite.h"
#include "scene/objects/GameObjManager.h"
#include "tables/TableConfig.h"

static Class<HudResourceTag> hudResourceTagEntry{"HudResourceTag"};

HudResourceTag::State HudResourceTag::StateOf(int mark, int remainNum, int doingNum) {
  // With 3 remaining and 1 being gathered, marks 0 and 1 are available, 2 is being gathered, and 3
  // onwards are used up.
  if (mark < remainNum - doingNum) return State::Available;
  return mark < remainNum ? State::BeingGathered : State::UsedUp;
}

void HudResourceTag::SetResourceTag(ResourceIconType type, int totalNum, int remainNum, int doingNum) {
  resTag.Show(std::views::iota(0, std::max(totalNum, 0)), [&](HudSprite& sprite, int mark) {
    SetSprite(sprite, type, StateOf(mark, remainNum, doingNum));
    // Centres the row on 0: three marks of width 20 stand at -20, 0 and 20.
    sprite.Rect().SetAnchored({(mark - (totalNum - 1) / 2.f) * sprite.Rect().Size().x, 0});
  });
}

void HudResourceTag::SetSprite(HudSprite& sprite, ResourceIconType type, State state) {
  struct Kind {
    std::string_view name, glyph;
  };
  static constexpr Kind kinds[] = {
      {"caiji", "🌿"}, {"diaoyu", "fish"}, {"famu", "🪓"}, {"dalie", "bow"}, {"tanxun", "chest"}};
  // In the order of State, whose values index this table.
  static constexpr Color tints[] = {Color::white, {0.2f, 0.2f, 0.2f, 0.5f}, {1, 0.85f, 0.4f, 0.75f}};
  const Kind* kind = At(kinds, std::to_underlying(type));
  if (!kind) kind = kinds;
  const int look = std::to_underlying(state);
  const bool isPainted = sprite.SetSpriteName(fmt::format("UI_icon_yewai_{}_0{}", kind->name, look + 1));
  if (!isPainted) sprite.SetGlyph(kind->glyph);
  // A picture exists per state and keeps its own colours; a glyph is the same for all states, so
  // the tint has to tell them apart.
  sprite.SetColor(isPainted ? Color::white : tints[look]);
}

void HudResourceTag::OnFrame() {
  if (const GameObj* host = GameObjManager::GetHostPlayer()) {
    tagObj.SetActive(Length(node.Position() - host->RealPosition()) <= TableConfig::collectionTagVisibleRange);
  }
}
