#pragma once
#include "features/auto_chess/actors/ActorActionAttribute.h"
#include "features/auto_chess/actors/ActorEventDispatcher.h"

class ActorAnimator;
class ActorAttrData;
class ActorCmpt;
class ActorDisplayCmpt;
class ActorTransform;
class Node;

enum class BattleSide { Left, Right };

// Somebody who takes part in a battle: a place in the world, and components that each do one thing. The `ActorManager`
// owns and steps it; others hold a `Handle`, which reads as none once the actor is destroyed.
class GameActor : public Object {
 public:
  enum class ActorType {
    ActorNone,
    UIActor,
    TownPlayer,
    TownNPC,
    TownMonster,
    ACTPLayer,
    ACTMonster,
    ChessGrid,
    ChessHero,
    ChessShip
  };

  GameActor();
  ~GameActor() override;

  void CreateActorBase(int64_t svrActorId, int64_t ownSvrActorId, BattleSide side);
  void EnterMap();
  void Update();
  void LateUpdate();
  void Destroy();

  // One of each class. Who is being destroyed takes no more of them.
  template <class T>
  T* AddCmpt() {
    if (IsDestroyed) return nullptr;
    if (T* known = GetCmpt<T>()) return known;
    return static_cast<T*>(AddCmpt_Imp(typeid(T), std::make_unique<T>()));
  }
  template <class T>
  T* GetCmpt() const {
    return static_cast<T*>(Find(typeid(T)));
  }
  template <class T>
  void RemoveCmpt() {
    Remove(typeid(T));
  }

  virtual ActorType GetActorType() const = 0;
  virtual double GetActorMoveSpeed() const { return 5; }
  virtual std::string GetActorShortName() const { return {}; }
  virtual int GetActorResId() const { return 0; }
  virtual ActorAttrData* GetAttrData() { return nullptr; }
  virtual bool NeedCollider() const { return true; }
  virtual bool HaveSelectAnim() const { return false; }
  virtual bool HaveSelectedEffect() const { return true; }
  virtual void OnEnterMap() {}
  virtual void RefreshModel() {}

  std::string GetGameObjectName() const;
  void InitPosition(const Vec3& position);
  Node* ActorGo() const;
  ActorTransform* ActorTrans() const;
  ActorDisplayCmpt* Display() const;
  ActorAnimator* Animator() const;

  ActorEventDispatcher Event;
  ActorActionAttribute Atrr;
  int64_t SvrActorId = 0, OwnSvrActorId = 0;  // the server's, of the actor and of whom it belongs to; 0 for none
  BattleSide ActorSide = BattleSide::Left;
  float DestoryTime = 0;  // on the battle's clock; 0 for never
  bool IsBattleActor = false;
  bool IsDestroyed = false;

 private:
  struct Part {
    std::type_index type;
    std::unique_ptr<ActorCmpt> cmpt;
  };
  ActorCmpt* Find(std::type_index type) const;
  ActorCmpt* AddCmpt_Imp(std::type_index type, std::unique_ptr<ActorCmpt> cmpt);
  void Remove(std::type_index type);

  std::vector<Part> parts;  // in the order of adding; what was removed goes with the next step
};
