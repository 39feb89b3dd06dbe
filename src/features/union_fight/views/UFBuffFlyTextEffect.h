#pragma once
#include "engine/text/Text.h"
#include "ui/pictures/GroupSpriteKit.h"
#include "ui/texts/UGUIFontCollection.h"

namespace msg {
struct USFClientBuffProInfo;
}

// A word that flies over a ship: which property a buff changed, and by how much.
class UFBuffFlyTextEffect : public Component {
 public:
  void SetBuff(const msg::USFClientBuffProInfo& propInfo);

  struct Look {
    std::string icon;
    std::string_view font;
  };
  static std::optional<Look> GetBuffResouces(int propId, bool isAdd);  // none for what nobody shows

 private:
  Ui<Text> buffText{this, "buffText"};
  Ui<GroupSpriteKit> buffPic{this, "buffPic"};
  Setting<std::shared_ptr<UGUIFontCollection>> buffTextFonts{this, "buffTextFonts"};
};
