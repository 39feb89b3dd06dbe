/*
 * Turns a walk between two cells into placed and turned markers, reusing them from one drawing to
 * the next.
 */
#pragma once
#include "base/Handle.h"
#include "base/Object.h"

class Node;
class WarChessRoot;
class WCUnitGrid;

enum class WCGridPathType { Begin, Middle, Corner, End };
// The order is the index into the rotation table in SetGridTrans.
enum class WCDirection { Left, Right, Top, Bottom };

// The way that a piece is about to walk, laid out in markers on the cells.
class WCPathDrawManager : public Object {
 public:
  explicit WCPathDrawManager(WarChessRoot& root);

  void SetPath(const WCUnitGrid& startGrid, const WCUnitGrid& endGrid);
  void HidePath();

  static WCDirection GetNextGridDirection(const WCUnitGrid& first, const WCUnitGrid& second);
  static bool IsCorner(const WCUnitGrid& first, const WCUnitGrid& third);
  static WCDirection GetCornerDirection(const WCUnitGrid& first, const WCUnitGrid& second, const WCUnitGrid& third);

 private:
  // A pooled marker is in one of the two lists: GetItem moves it from idle to active, ResetPool
  // moves it back.
  struct Markers {
    std::vector<Handle<Node>> idle, active;
  };
  Markers& Of(WCGridPathType type);
  void InitPool();
  void ResetPool();
  Node& AddItem(WCGridPathType type);
  Node& GetItem(WCGridPathType type);
  void SetGridTrans(const WCUnitGrid& grid, WCGridPathType type, WCDirection direction);

  Handle<WarChessRoot> root;
  Markers middle, corner;
};
