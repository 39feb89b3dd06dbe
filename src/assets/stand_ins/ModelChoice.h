#pragma once
#include "engine/art/models/Piece.h"

// What stands in for the model of a resource: by its name, else by the table that uses it.
struct ModelChoice {
  static ModelChoice ForPath(std::string_view path);  // "Models/R/R_model", "SimpleModels/R/R_anim"
  static ModelChoice ForModelId(int modelId);
  static ModelChoice ForShip(int modelId);
  static ModelChoice ForResource(std::string resource, bool isSimple = false);

  std::shared_ptr<const art::Piece> model;  // a pawn where its file is broken
  art::Look look;
  int modelId = 0;
  float height = 0;  // 0: the model's own
};
