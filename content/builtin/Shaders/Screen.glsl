// Copies a picture, or changes each of its pixels: GREY, FISHEYE, FROST, or FINISH for the last pass over the world,
// which SMOOTH softens the edges of.
PASSED vec2 place;

#ifdef VERTEX
void main() { place = Cover(); }
#else
uniform sampler2D _MainTex;

vec4 At(vec2 where) { return Inside(_MainTex, where); }

#if defined(GREY)
uniform float _Fade, _Brightness, _Min, _Max;
uniform vec4 _GaryColor;

// Where a range is given, the greys within it are drawn apart to black and white.
void main() {
  vec4 own = At(place);
  float grey = dot(own.rgb, _GaryColor.rgb);
  if (_Max > _Min) grey = smoothstep(_Min, _Max, grey);
  result = vec4(mix(own.rgb, vec3(grey * _Brightness), _Fade), own.a);
}

#elif defined(FISHEYE)
uniform vec4 intensity;

void main() {
  vec2 away = place * 2. - 1.;
  result = At(place - (1. - away.yx * away.yx) * intensity.yx * away);
}

#elif defined(FROST)
uniform sampler2D _BlendTex, _BumpMap;
uniform bool _BlendTex_Set, _BumpMap_Set;
uniform float _BlendAmount, _EdgeSharpness, _SeeThroughness, _Distortion, _Speed;

// Without art, ice grows in from the edges.
void main() {
  vec2 drift = place + _Time.x * _Speed;
  vec3 grain = texture(noiseMap, drift * vec2(3, 2)).rgb;
  vec4 ice = vec4(mix(vec3(.7, .85, 1), vec3(1), grain.b), length(place - .5) * 1.2 + (grain.r - .5) * .5);
  if (_BlendTex_Set) {
    ice = texture(_BlendTex, place);
    ice.rgb /= max(ice.a, .004);
  }
  float cover = clamp((ice.a + _BlendAmount * 2. - 1.5) * _EdgeSharpness + .5, 0., 1.) * min(_BlendAmount * 10., 1.);
  vec2 bump = (_BumpMap_Set ? texture(_BumpMap, drift).rg : grain.rg) * 2. - 1.;
  vec4 own = At(place + bump * cover * _Distortion);
  result = vec4(mix(own.rgb, mix(ice.rgb, own.rgb * (ice.rgb + .5), _SeeThroughness), cover), own.a);
}

#elif defined(FINISH)
uniform vec3 _Grading;  // vignette, saturation, contrast
uniform vec4 _ColorFilter;

// Finds the way that an edge runs, and blurs along it.
vec3 Smoothed(vec3 own) {
  vec2 texel = 1. / vec2(textureSize(_MainTex, 0));
  float a = Brightness(At(place + texel * vec2(-.5, -.5)).rgb), b = Brightness(At(place + texel * vec2(.5, -.5)).rgb);
  float c = Brightness(At(place + texel * vec2(-.5, .5)).rgb), d = Brightness(At(place + texel * vec2(.5, .5)).rgb);
  float least = min(min(a, b), min(c, d)), most = max(max(a, b), max(c, d));
  if (most - least < .04) return own;
  vec2 way = vec2(c + d - a - b, a + c - b - d);
  way = clamp(way / (min(abs(way.x), abs(way.y)) + .03), -6., 6.) * texel;
  vec3 narrow = (At(place - way / 6.).rgb + At(place + way / 6.).rgb) / 2.;
  vec3 wide = narrow / 2. + (At(place - way / 2.).rgb + At(place + way / 2.).rgb) / 4.;
  return Brightness(wide) < least || Brightness(wide) > most ? narrow : wide;
}

void main() {
  vec3 shown = At(place).rgb;
#ifdef SMOOTH
  shown = Smoothed(shown);
#endif
  shown = (mix(vec3(Brightness(shown)), shown, _Grading.y) - .5) * _Grading.z + .5;
  result = vec4(shown * _ColorFilter.rgb * (1. - dot(place - .5, place - .5) * _Grading.x), 1);
}

#else
void main() { result = At(place); }
#endif
#endif
