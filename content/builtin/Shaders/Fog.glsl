// The fog of war: drifting mist over all of the world that the red of _FogOfWar does not clear. That picture lies
// around _FogOfWarCenter; close to _ObjPos the mist is thinner.
PASSED vec2 place;

#ifdef VERTEX
void main() { place = Cover(); }
#else
uniform sampler2D _MainTex, _CameraDepthTexture, _FogOfWar, _NoiseTex;
uniform bool _FogOfWar_Set, _NoiseTex_Set;
uniform mat4 _FrustumCornersRay;
uniform vec4 _FogOfWarSize, _FogOfWarCenter, _CameraPos, _ObjPos, _FogColor;
uniform float _FogDensity, _FogRadius, _NoiseAmount, _FogXSpeed, _FogYSpeed;

vec3 Seen() {
  mat4 rays = transpose(_FrustumCornersRay);
  vec3 ray = mix(mix(rays[0], rays[1], place.x), mix(rays[3], rays[2], place.x), place.y).xyz;
  return _CameraPos.xyz + ray * dot(WorldAt(place, texture(_CameraDepthTexture, place).r) - eye.xyz, forward.xyz);
}

void main() {
  vec3 at = Seen();
  vec2 drift = at.xz * .01 + _Time.y * vec2(_FogXSpeed, _FogYSpeed) * .1;
  float mist = _NoiseTex_Set ? texture(_NoiseTex, drift).r : texture(noiseMap, drift).r;
  float cover = _FogDensity * (1. + (mist - .5) * _NoiseAmount);
  if (_FogOfWar_Set) {
    vec2 onMap = (at.xz - _FogOfWarCenter.xz) / max(_FogOfWarSize.xz, .001) + .5;
    cover *= texture(_FogOfWar, clamp(onMap, .001, .999)).r;
    cover *= smoothstep(0., max(_FogRadius, .001), distance(at.xz, _ObjPos.xz));
  }
  vec4 own = texture(_MainTex, place);
  result = vec4(mix(own.rgb, _FogColor.rgb, clamp(cover, 0., 1.) * _FogColor.a), own.a);
}
#endif
