#pragma once

// The minimap while the treasure map is open.
struct STMiniMap {
  static void Begin();
  static void Update();  // keeps the player's ship in its middle
  static void End();     // it shows the world again
};
