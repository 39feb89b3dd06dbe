/*
 * Lets tests walk the player's character into a box trigger and out again, with time running on
 * after each move so that the engine can notice it.
 */
#pragma once
#include "data/player/PlayerData.h"
#include "engine/space/Collider.h"
#include "render/cameras/Filmed.h"
#include "scene/objects/ActorRoot.h"
#include "scene/objects/GameObj.h"

// The walker is the player's own character, and triggers lie 20 m ahead of him.
class Triggered : public Filmed {
 protected:
  void SetUp() override {
    ASSERT_NO_FATAL_FAILURE(Filmed::SetUp());
    host.GUID = Me().playerId = 1001;
    walker->Add<ActorRoot>().belongObj = host;
    walker->Add<SphereCollider>();
    walker->Add<Body>();
  }

  static Handle<Node> Trigger(std::string_view components) {
    return Written(fmt::format("trigger pos=(0,0,20) +BoxCollider trigger=true size=(10,10,10) {}", components));
  }
  // The trigger box is 10 deep around z=20, so it reaches from 15 to 25: Enter stops in its middle
  // and Leave stops 15 short of it.
  void WalkTo(float z, double seconds = 0.1) {
    walker->SetPosition({0, 0, z});
    Advance(seconds);
  }
  void Enter(double seconds = 0.1) { WalkTo(20, seconds); }
  void Leave(double seconds = 0.1) { WalkTo(0, seconds); }

  GameObj host;
};
