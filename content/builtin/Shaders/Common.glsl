// Stands before every program. A file holds both stages, told apart by VERTEX and PIXEL.
// Colours leave a program multiplied by their alpha, and pictures come in that way.
precision highp float;
precision highp int;
precision highp sampler2D;

layout(std140) uniform View {
  mat4 toScreen, fromScreen, toShadow;
  vec4 eye, forward, viewport, toSun;
  vec4 sun, ambient, groundAmbient, zenith, haze, horizon, fogColor, fog;
};
uniform vec4 _Time;

#ifdef VERTEX
#define PASSED out
#else
#define PASSED in
#endif

float Brightness(vec3 color) { return dot(color, vec3(.3, .59, .11)); }
vec4 Multiplied(vec4 color) { return vec4(color.rgb * color.a, color.a); }
vec2 Placed(vec2 uv, vec4 placing) { return uv * placing.xy + placing.zw; }
vec3 ToEye(vec3 at) { return eye.w > .5 ? -forward.xyz : normalize(eye.xyz - at); }

// A picture at a place, without what a texture repeats beyond its edges.
vec4 Inside(sampler2D picture, vec2 where) {
  vec2 edge = .5 / vec2(textureSize(picture, 0));
  return textureLod(picture, clamp(where, edge, 1. - edge), 0.);
}

// What lies at a place of the viewport, 0 to 1, and a depth of the depth texture.
vec3 WorldAt(vec2 place, float depth) {
  vec4 at = fromScreen * vec4(vec3(place, depth) * 2. - 1., 1);
  return at.xyz / at.w;
}

vec3 SkyColor(vec3 way) {
  float up = max(way.y, 0.);
  return mix(mix(horizon.rgb, haze.rgb, smoothstep(0., .07, up)), zenith.rgb, smoothstep(.02, .42, up));
}

float FogAt(vec3 at) {
  float far = distance(at, eye.xyz), thick = far * fog.z;
  if (fog.w < 1.5) return fog.w * clamp((far - fog.x) / max(fog.y - fog.x, .001), 0., 1.);
  return 1. - exp(fog.w < 2.5 ? -thick : -thick * thick);
}

// The farthest fog has the colour of the horizon, so that the sea has no edge.
vec3 Fogged(vec3 color, float part) { return mix(color, mix(fogColor.rgb, horizon.rgb, part * part), part); }

// A little off the surface, so that it does not shade itself.
vec3 ShadowPlace(vec3 at, vec3 normal) {
  return (toShadow * vec4(at + (normal * 2. + toSun.xyz) * toSun.w, 1)).xyz;
}

#ifdef VERTEX

#ifdef SKINNED
uniform mat4 bones[48];
#define POSE bones[int(bone)]
#else
uniform mat4 bones[1];
#define POSE bones[0]
#endif

// What a mesh has for each corner.
#define MESH_CORNERS \
  layout(location = 0) in vec3 corner; \
  layout(location = 1) in vec3 cornerNormal; \
  layout(location = 2) in vec2 cornerUv; \
  layout(location = 3) in vec4 cornerColor; \
  layout(location = 4) in vec4 outward; \
  layout(location = 5) in float bone; \
  layout(location = 6) in float cornerGlow;

// Stays square to its surface under an uneven scale.
vec3 TurnedNormal(mat4 pose, vec3 normal) {
  mat3 turn = mat3(pose);
  vec3 squares = vec3(dot(turn[0], turn[0]), dot(turn[1], turn[1]), dot(turn[2], turn[2]));
  return normalize(turn * (normal / max(squares, 1e-12)));
}

// One triangle over the whole viewport, at the far plane. Answers with the place, 0 to 1.
vec2 Cover() {
  vec2 place = vec2(gl_VertexID & 1, gl_VertexID >> 1) * 2.;
  gl_Position = vec4(place * 2. - 1., 1, 1);
  return place;
}

#else

out vec4 result;
uniform highp sampler2DShadow shadowMap;
uniform bool takesShadows;
uniform sampler2D noiseMap;

// 0 in the shade, 1 in the sun.
float Sunlit(vec3 place) {
  if (!takesShadows || toSun.w == 0.) return 1.;
  vec2 away = abs(place.xy - .5);
  float step = .6 / float(textureSize(shadowMap, 0).x);
  float lit = texture(shadowMap, place + vec3(step, step, 0)) + texture(shadowMap, place + vec3(-step, step, 0)) +
              texture(shadowMap, place + vec3(step, -step, 0)) + texture(shadowMap, place + vec3(-step, -step, 0));
  return max(lit / 4., max(smoothstep(.44, .5, max(away.x, away.y)), float(place.z > 1.)));
}

#endif
