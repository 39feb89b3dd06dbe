#pragma once
#include "engine/templates/Ui.h"

class Text;

// Two tools of developers, each of which lays its buttons over the screen's top left corner.

// Forces how much detail all shaders may show.
class ShaderLODViewer : public Component {
 public:
  Setting<int> maxLOD{this, "maxLOD", -1};  // -1 leaves it alone

  void OnCreate() override;
  void OnFrame() override;

 private:
  Handle<Text> current;
};

// Flips three pairs of keywords for all shaders. A button bears the keyword that it would switch on.
class ShaderController : public Component {
 public:
  void EnableScale(bool on) { Enable(scale, on); }
  void EnableMirror(bool on) { Enable(mirror, on); }
  void EnableMeshOrBillboard(bool on) { Enable(mesh, on); }
  bool scaleOn() const { return scale.isOn; }
  bool mirrorOn() const { return mirror.isOn; }
  bool meshOn() const { return mesh.isOn; }

  void OnCreate() override;

 private:
  struct Pair {
    const char *on, *off;
    bool isOn = false;
    Handle<Text> label{};
  };
  static void Enable(Pair& pair, bool on);

  Pair scale{"SCALE_ON", "SCALE_OFF"}, mirror{"MIRROR_ON", "MIRROR_OFF"}, mesh{"MESH", "BILLBOARD"};
};
