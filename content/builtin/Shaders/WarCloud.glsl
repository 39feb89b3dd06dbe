// A bank of fog on the sea, around the middle of a disc of radius 1. It drifts, thins out towards its rim, and leaves
// free what _antiFogRT shows.
PASSED vec3 at;
PASSED vec2 fromMiddle;

#ifdef VERTEX
MESH_CORNERS

void main() {
  vec4 place = POSE * vec4(corner, 1);
  at = place.xyz;
  fromMiddle = corner.xz;
  gl_Position = toScreen * place;
}
#else
uniform sampler2D _antiFogRT;
uniform bool _antiFogRT_Set;
uniform float _fogTransparency;
uniform vec4 _FogColor;

void main() {
  vec2 drift = at.xz * .03 + _Time.y * vec2(.006, .004);
  float mist = texture(noiseMap, drift).r * .6 + texture(noiseMap, drift * 2.7 - _Time.y * .01).r * .4;
  float cover = smoothstep(1., .5, length(fromMiddle) + (mist - .5) * .4);
  if (_antiFogRT_Set) cover *= 1. - texture(_antiFogRT, (gl_FragCoord.xy - viewport.xy) / viewport.zw).a;
  result = Multiplied(vec4(_FogColor.rgb * (.88 + mist * .2), cover * _fogTransparency * _FogColor.a));
}
#endif
