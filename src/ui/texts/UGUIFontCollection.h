#pragma once
#include "base/Fields.h"
#include "engine/nodes/Asset.h"

// The fonts that a widget may choose from. A text knows its font by the name.
class UGUIFontCollection : public Asset {
 public:
  static constexpr AssetType Type = AssetType::Other;

  std::vector<std::string> allFonts;
  using Fields = FieldList<&UGUIFontCollection::allFonts>;

  const std::string* GetFont(std::string_view fontName) const;
};
