#pragma once
#include "base/Any.h"
#include "base/Fields.h"
#include "engine/animation/Curve.h"
#include "engine/nodes/Asset.h"

class Node;

// A recorded motion: values of nodes over time, and calls at set moments.
struct Clip : Asset {
  static constexpr AssetType Type = AssetType::Clip;

  enum class Value {
    PositionX,  // of a widget: where templates place it by `pos`
    PositionY,
    PositionZ,
    EulerX,
    EulerY,
    EulerZ,
    ScaleX,
    ScaleY,
    ScaleZ,
    Active,
    Alpha,  // of the node's CanvasGroup
    Red,    // of its graphic's colour
    Green,
    Blue,
    Opacity,
    Width,  // of its rectangle, `size` in templates
    Height
  };
  struct Track {
    std::string path{};  // from the node that the clip plays on; a missing node is passed over
    Value value{};       // a node that is turned is turned as a whole: angles without a track are 0
    Curve curve{};
  };
  struct Event {
    float time = 0;
    std::string operation{};  // of the node's components
    Any argument{};
  };

  float length = 0;
  bool loop = false;
  std::vector<Track> tracks{};
  std::vector<Event> events{};
  using Fields = FieldList<&Clip::name, &Clip::length, &Clip::loop, &Clip::tracks, &Clip::events>;

  // Times count on over the rounds of a looping clip.
  void Pose(Node& node, float time, float weight = 1) const;
  void CallEvents(Node& node, float from, float to) const;  // those passed on the way, `to` included
};
