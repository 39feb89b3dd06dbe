#include "ui/texts/UGUIFontCollection.h"

#include "engine/templates/DataAsset.h"

static DataAsset<UGUIFontCollection> uGUIFontCollectionEntry{"UGUIFontCollection"};

const std::string* UGUIFontCollection::GetFont(std::string_view fontName) const {
  const auto found = std::ranges::find(allFonts, fontName);
  return fontName.empty() || found == allFonts.end() ? nullptr : &*found;
}
