#pragma once
#include <deque>

#include "assets/AssetReference.h"
#include "engine/animation/Cutscene.h"
#include "engine/cameras/Camera.h"
#include "scene/cutscenes/ActorCreator.h"
#include "story/cutscene/PlotClipModel.h"

class CutsceneRoot;
struct TablePlotClip;

// One showing of a cutscene: loads it with its actors, sounds and cameras, plays it, and gives everything back.
class PlotClip : public Component {
 public:
  struct Notices {
    Callback<void()> onBegin{}, onEnd{};
    Callback<void()> onFail{};  // in place of both
  };
  void Play(const TablePlotClip& row, Notices notices);
  void Release();  // its node goes with it

  Cutscene* GetCutscene() const { return cutscene; }  // none until it is loaded
  bool IsCutsceneLoaded() const { return isLoaded; }  // with all of its actors
  Camera* GetFirstActivePlotCamera() const;

 private:
  struct Actor {
    Handle<ActorCreator> creator;
    PlotClipModel source{};
    Handle<Node> object{};
    std::function<void()> giveBack{};  // for somebody who lent their body
  };

  Routine Show(const TablePlotClip& row);
  Routine Load(const TablePlotClip& row);
  bool Stage(const TablePlotClip& row);
  void Cast(ActorCreator& creator, std::string_view plotName);
  void Appear(Actor& actor);
  Node* Embody(Actor& actor);
  void SetUpCameras();
  void SetUpLights();

  void Hold(const std::string& path);
  bool HoldsAll() const;  // or knows what is missing

  Notices notices;
  std::map<std::string, AssetReference> assets;
  std::deque<Actor> actors;
  std::vector<Handle<Camera>> cameras;
  Handle<CutsceneRoot> root;
  Handle<Cutscene> cutscene;
  bool isLoaded = false;
};
