#pragma once
#include "scene/objects/GameObj.h"

class Hud;
class Monster;
class Player;
class Resource;

// What stands over one object's head: its name, title, tags and bubbles. Each storey is made when it is first needed,
// and nothing is done for an object that is hidden.
class ViewHudItem {
 public:
  explicit ViewHudItem(GameObj& owner) : owner(owner) {}

  GameObj& owner;

  void Load(float headHeight);  // each time that a model has come
  void CancelLoad();            // before that model goes
  bool IsLoaded() const { return bool(anchor); }
  void SetShown(bool shown);
  void Refresh();  // something of the owner that it may show has changed
  void SetRotation(const Vec3& euler);

  void SetChatBubble(int64_t playerId, const std::string& text, float time, BubbleType type, Vec2 offset,
                     int medalChatId = 0);
  void SetChatBubbleEnd();

 private:
  template <class T>
  T* Show(bool wanted = true);  // none unless it is wanted

  void ShowName(std::string_view color);
  void ShowPlayer(const Player& player);
  void ShowTitle(int titleId, float height);
  void ShowMonster(const Monster& monster);
  void ShowResource(const Resource& resource);

  Handle<Node> anchor;
  Handle<Hud> container;
};
