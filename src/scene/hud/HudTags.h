#pragma once
#include "scene/hud/Hud.h"

class HudSprite;
class ProgressBar;
class Text;
enum class TaskMark;

// The small storeys of a display.

class HudTitle : public HudChildBase {
 public:
  void SetTitle(std::string_view name, std::string_view words = {});  // the words stand in for a missing picture
  void LoadEmpty();

 private:
  Ui<HudSprite> spriteRender{this, "picture"};
  Ui<Rect> ribbon{this, "ribbon"};
  Ui<Text> caption{this, "caption"};
};

// The name of a boss, as a picture.
class HudKTag : public HudChildBase {
 public:
  void SetKTag(std::string_view name);
  void LoadEmpty() { node.SetActive(false); }

 private:
  Ui<HudSprite> spriteRender{this, "picture"};
};

class HudTaskMonsterTag : public HudChildBase {
 public:
  void SetTaskMonsterTag() { node.SetActive(true); }
  void LoadEmpty() { node.SetActive(false); }
};

class HudTeamLeader : public HudChildBase {
 public:
  void Show(float nameWidth);  // left of a name of so many pixels
  void LoadEmpty() { node.SetActive(false); }

 private:
  Ui<Rect> spriteRender{this, "picture"};
};

// What an NPC has for the player.
class HudTaskMark : public HudChildBase {
 public:
  void SetMark(TaskMark mark);

 private:
  Ui<Text> sign{this, "sign"};
};

class HudKraHp : public HudChildBase {
 public:
  void SetKraHp(int hp);  // per cent

 private:
  Ui<ProgressBar> kraHp{this, "kraHp"};
};
