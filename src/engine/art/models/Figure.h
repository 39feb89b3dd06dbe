#pragma once
#include "engine/art/models/Piece.h"
#include "engine/templates/Ui.h"

class Mesh;

namespace art {
// These meshes are built when they are first drawn or cast against.
std::shared_ptr<Mesh> MeshOf(std::shared_ptr<const Piece> model, Look look, const Mat4& pose = {});

// Gives a node the model's bones and one renderer, "body". A height of 0 is the model's own.
void Embody(Node& node, std::shared_ptr<const Piece> model, Look look, float height = 0);
}

// Shows a model of the art files on its node: `lamp  +ArtModel model="town/lamp"`.
class ArtModel : public Component {
 public:
  Setting<std::string> model{this, "model"};
  Setting<int> seed{this, "seed"};

  void OnCreate() override;
};
