#pragma once
#include "engine/text/Text.h"
#include "ui/pictures/TextureKit.h"

class BattleBuffBase;
class BattleHero;

class BuffIcon : public Component {
 public:
  void SetData(BattleBuffBase& shown);
  BattleBuffBase* GetBuff() const;

 private:
  Ui<TextureKit> icon{this, "icon"};
  Ui<Text> numLabel{this, "numLabel"};
  Handle<BattleBuffBase> buff;
};

// One icon for each buff of a unit that has one; those that stack show how many they are.
class UIBuffMgr : public Component {
 public:
  void Init(BattleHero& hero);
  void UpdateBuffIcons();
  void ClearBuffIconCache();
  void DropIconsOfLostBuffs();  // a reconnect takes buffs away without a word

  // Whether it concerns this row.
  bool OnBuffOn(BattleBuffBase* buff);
  bool OnBuffOff(BattleBuffBase* buff);

 private:
  void Remove(BuffIcon& icon);
  bool IsOfHero(const BattleBuffBase* buff) const;
  BuffIcon* IconOf(const BattleBuffBase* buff) const;

  Cell<BuffIcon> buffIconPrefab{this, "buffIconPrefab"};
  Handle<BattleHero> mountHero;
  std::vector<Handle<BuffIcon>> buffIconCache;
};
