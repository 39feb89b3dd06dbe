#pragma once
#include "base/Callback.h"
#include "base/Hold.h"
#include "engine/looks/Surroundings.h"
#include "engine/routines/Routine.h"

class QXPage;
enum class CurtainFall;

// A scene of its own that a page shows in place of the world. The world goes when that scene has come, with its lights,
// its fog and its camera; all of it is back with Leave(), also where that comes while the scene is still loading. Where
// a talk hides the page before the scene is there, it goes on afterwards.
//
//   PageScene dock{"maps/03shinei/701_gangkou_001"};
//   dock.Enter(*this, {this, &DockPage::OnDockReady});   // in DoOpen; closes the page where the scene doesn't come
//   dock.Leave();                                        // in DoClose
class PageScene {
 public:
  explicit PageScene(std::string path) : path(std::move(path)) {}

  void Enter(QXPage& owner, Callback<void()> then, CurtainFall falls = {});
  void Leave();

  bool IsEntered() const { return !shownBy.empty(); }
  bool IsThere() const { return isThere; }
  std::string Name() const { return path.substr(path.rfind('/') + 1); }
  Node* Part(std::string_view below) const;  // "Models/CameraAnchor"; none while the scene isn't there

  std::string path;  // may change between two visits

 private:
  Routine Open(Handle<QXPage> page, Callback<void()> then, CurtainFall falls);
  void HideWorld();
  void ShowWorld();

  std::string shownBy;  // the page; blank while nobody does
  Running opening;
  std::shared_ptr<std::optional<bool>> arrival;  // whether the scene has come; without a value while it is on its way
  bool isThere = false;
  Hold camera;
  std::array<Handle<Node>, 2> world;  // the scene around the page, and the map in it
  Surroundings::Fog fog;
};
