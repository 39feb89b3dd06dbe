#pragma once
#include <random>

#include "local_servers/memory/PlayerFile.h"
#include "protocol/Codec.h"
#include "protocol/common.h"
#include "protocol/player.h"
#include "protocol/scene.h"

class GameServer;
namespace msg {
struct ShipInfo;
}

namespace sample {
// Where the sample player is, and what stands and strolls there: whatever the tables place in that scene, and a few
// other players. The operations tell the client what they changed.
class World {
 public:
  static constexpr Span span = ForNow;
  static constexpr int firstScene = 1001, lines = 3;
  enum Kind {
    PlayerKind = 1,
    MonsterKind,
    NpcKind,
    TransferKind,
    ResourceKind,
    IslandKind,
    InteractiveKind,
    ShipKind,
    KraPlayerKind = 10
  };

  explicit World(GameServer& server) : server(&server) {}

  int sceneId = firstScene, lineId = 1;
  bool isLockedUp = false;               // every way leads nowhere then
  std::function<void()> lockUp;          // the client is to enter afterwards
  std::optional<msg::FPoint3> position;  // none: where that scene begins
  int64_t sailedShip = 0;                // chosen for the open sea; 0: the one that has set out
  std::map<int64_t, msg::SceneObject> objects;
  std::optional<msg::SceneObjectStateData> ownState;  // what the player is in when a scene begins
  int64_t follower = 0;                               // who comes along wherever the player walks

  // What modes put into a scene: each is asked at every entry, and adds what belongs there.
  std::vector<std::function<void()>> atEntry;
  msg::SceneObject& Add(msg::SceneObject object);  // a client that is there is told
  msg::SceneObject Captain(const msg::PlayerDisplayInformation& player, const msg::FPoint3& where,
                           bool isWanted = false) const;  // whose name is red then
  msg::SceneObject Monster(const msg::SceneMonsterObjectDetail& detail, int64_t number,
                           const msg::FPoint3& where) const;
  std::map<int64_t, std::function<int()>> fights;  // with whom a mode fights its own way: begins it, and tells its type

  void GoTo(int scene, int positionId = 0);   // takes effect with the client's next entry; refused for an unknown scene
  void Bring(int scene, int positionId = 0);  // within an answer: the client is told to enter at once
  bool IsOpen(int scene) const;               // it is there, and the player's level is high enough
  msg::SCSceneInit Enter();
  void Leave() { isEntered = false; }
  bool IsEntered() const { return isEntered; }
  void TellOnArrival(std::string words) { tidings.push_back(std::move(words)); }  // a tip, once the player looks around
  void Hide() { isHidden = true; }  // until the next entry, while a mode takes its place on the screen
  void Step();                      // sends on those who have arrived somewhere, and does what is due
  void Later(double seconds, std::function<void()> deed);          // unless the scene is entered anew before
  void LaterAnywhere(double seconds, std::function<void()> deed);  // likewise, but wherever the player is by then

  // Who follows the player is moved by the client, and goes with them from scene to scene.
  void TakeAlong(const msg::PlayerDisplayInformation& other);
  void LetGo(int64_t guid) { companions.erase(guid); }

  msg::SceneObject Self() const;
  msg::ShipInfo* Ship() const;               // with which the player sails the open sea; none without any
  msg::SceneObject& ObjectOf(int64_t guid);  // the request is refused where there is none
  void Remove(int64_t guid);
  void SetState(int64_t guid, msg::SceneObjectState state, std::string data = "");
  void SetOwnState(msg::SceneObjectState state, std::string data = "");
  void MoveTo(const msg::FPoint3& place);                                  // the player has walked there
  void SetOut(const msg::FPoint3& place, const msg::FPoint3& nextCorner);  // a client tells no more of a long way
  std::optional<msg::FPoint3> PlaceByNow() const;                          // between them, too

  template <class Detail>
  static Detail DetailOf(const msg::SceneObject& object) {
    return Codec::Read<Detail>(*object.extCustom->data).value_or(Detail());
  }

 private:
  struct Stroller {
    int64_t guid;
    std::vector<msg::FPoint3> round;
    size_t next = 0;
    double goesOnAt = 0;
  };

  msg::SceneObject& Place(Kind kind, int64_t number, const msg::FPoint3& where, std::string detail);
  template <class Table, class DetailFor>
  void PlaceRows(Kind kind, const Table& table, DetailFor detailFor);
  void PlaceMonsters();
  void PlaceOthers();

  struct Leg {
    msg::FPoint3 goal;
    double began;
  };
  std::optional<Leg> leg;  // that the player is on

  GameServer* server;
  msg::SceneObject& PlaceBesideSelf(const msg::PlayerDisplayInformation& other);

  std::vector<Stroller> strollers;
  std::map<int64_t, msg::PlayerDisplayInformation> companions;
  using Deeds = std::multimap<double, std::function<void()>>;  // by when they are due
  void DoWhatIsDue(Deeds& deeds);
  Deeds ofScene, ofAnywhere;
  std::vector<std::string> tidings;
  bool isEntered = false, isHidden = false;
  std::minstd_rand chance;
};

World& WorldOf(GameServer& server);
}
