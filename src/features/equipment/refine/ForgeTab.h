#pragma once
#include "features/equipment/refine/RefinePageParam.h"

// What the forge shows around each of its tabs.
struct ForgeTab {
  enum class Work { Piece, Pieces, Alone };  // on one piece, on several from the list, or on what lies in the bags

  std::string_view view = {};  // its template below RefineTab/, if it has one
  int toggle = -1;
  std::string_view feature = {};  // the game must have it
  bool (*isOffered)() = nullptr;
  Work work = Work::Piece;
  bool hasHammer = false, showsHoles = false, showsHeader = true;
  bool gold = false, boundDiamonds = false, reforgeStones = false, expandStones = false;

  bool Exists() const;
  static const ForgeTab& Of(RefineTabType type);  // one without anything for an unknown type
  static RefineTabType OfToggle(int toggle);
};
