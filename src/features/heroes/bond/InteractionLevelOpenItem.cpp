/*
 * Fills one row of the bond's list of levels: Init paints both labels in the colours of an opened
 * or a closed level and shows the one of two icons that fits.
 */
#include "features/heroes/bond/InteractionLevelOpenItem.h"

#include "tables/TableTextBlo.h"

static Class<InteractionLevelOpenItem> interactionLevelOpenItemEntry{"InteractionLevelOpenItem"};

void InteractionLevelOpenItem::Init(int level, const std::string& content, bool isOpen) {
  const auto paint = [](std::string_view color, const std::string& text) {
    return fmt::format("<color={}>{}</color>", color, text);
  };
  levelInfoLabel = paint(isOpen ? "#845543" : "#6e6254", T("lv_open", level));
  levelDescLabel = paint(isOpen ? "#AD5716" : "#6e6254", content);
  stateIconOn.SetActive(isOpen);
  stateIconOff.SetActive(!isOpen);
}
