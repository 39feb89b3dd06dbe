#pragma once

enum class SocketState {
  NONE,
  CREATE,
  CONNECTING,
  WORKING,
  CLOSE,
  SERVER_CLOSE,
  ERROR,
  CONNECT_ERROR,
  PB_ERROR,  // a frame could not be read
};
