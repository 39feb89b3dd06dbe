#pragma once
#include "engine/art/models/Piece.h"
#include "engine/art/stages/Land.h"

namespace art {
// What a file of `art/stages` says: the land, what lies and stands on it, and where one can walk.
// Each line is one of the records below, by its name in lower case. See docs/art.md.
class StagePlan {
 public:
  struct Sea {
    float level = 0;
    Color shallow = Color32(0x40, 0xD4, 0xC7), deep = Color32(0x08, 0x6B, 0xAD);
  };
  struct Paving {
    Plot area;
    Color color = Color32(0xE0, 0xCF, 0xAE);
    float tile = 1.5f;
    bool round = false;
  };
  struct Path {
    std::vector<Vec2> through;
    float width = 3.5f;
    Color color = Color32(0xDD, 0xC3, 0x8E);
  };
  struct Deck {  // a floor above the land; a model shows it
    Plot area;
    float height = 0;
  };
  struct Put {
    Name model;
    Vec2 at;
    float yaw = 0, scale = 1;
    float y = onTheGround;
    Vec3 row{1, 0, 0};  // how many, and the step in x and z
    Name only;          // a trait
  };
  struct Scatter {  // keeps clear of paths, paving, what was put and the plots of `clear`
    Name model;
    int count = 1;
    Plot area;
    Vec2 heights{1.3f, 1000}, scale{.9f, 1.4f};
  };
  struct Walk {
    Vec2 from;  // all that can be reached from here
    Plot area;
    float cell = 1;
    bool sails = false;  // on the sea, not on the land
  };
  struct Prop {
    std::shared_ptr<const Piece> model;
    Vec3 place;
    float yaw = 0, scale = 1;
    Look look;

    Mat4 Pose() const { return Mat4::Pose(place, Quat::Euler(0, yaw, 0), Vec3::one * scale); }
    Plot Reach(float margin) const {
      return Plot::Around({place.x, place.z}, Length(model->blocks) * scale / 2 + margin);
    }
    bool Blocks(Vec2 point, float margin) const;
  };

  StagePlan(const std::vector<form::Node>& lines, Library& library);  // throws a Mistake

  float Ground(Vec2 place) const;              // of the land, or of a deck
  const std::vector<Prop>& Scattered() const;  // worked out at first use
  float ScatterReach() const;                  // no scattered prop is wider or taller

  Land land;
  std::optional<Sea> sea;
  std::optional<Walk> walk;
  std::vector<Paving> pavings;
  std::vector<Path> paths;
  std::vector<Deck> decks;
  std::vector<Prop> props;

 private:
  static constexpr float onTheGround = -9999;
  struct Clear {
    Plot area;
  };

  void ReadLine(const form::Node& line, Library& library);
  void ReadLand(const form::Node& line);
  void ReadWalk(const form::Node& line);
  void Place(const Put& put, const std::shared_ptr<const Piece>& model);
  bool IsFree(Vec2 place) const;

  std::vector<Plot> kept;  // from what is scattered
  std::vector<std::pair<Scatter, std::shared_ptr<const Piece>>> scatters;
  mutable std::optional<std::vector<Prop>> scattered;
};
}
