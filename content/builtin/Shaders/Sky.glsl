PASSED vec2 place;

#ifdef VERTEX
void main() { place = Cover(); }
#else
void main() { result = vec4(SkyColor(normalize(WorldAt(place, .9) - WorldAt(place, 0.))), 1); }
#endif
