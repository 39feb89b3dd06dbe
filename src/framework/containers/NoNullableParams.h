#pragma once

// Two or three arguments for a page that is opened by name, in one value.
template <class T1, class T2, class... T3>
struct NoNullableParams;

template <class T1, class T2>
struct NoNullableParams<T1, T2> {
  T1 param1;
  T2 param2;
};
template <class T1, class T2, class T3>
struct NoNullableParams<T1, T2, T3> {
  T1 param1;
  T2 param2;
  T3 param3;
};
