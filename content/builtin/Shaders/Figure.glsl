// Heroes and monsters, in two tones. CLEAR lets the world shine through, RIM lights the edges.
PASSED vec3 normal, toEye, shadowPlace;
PASSED vec4 color;
PASSED vec2 uv;
PASSED float glow, fogPart;

#ifdef VERTEX
MESH_CORNERS
uniform vec4 _MainTex_ST;

void main() {
  mat4 pose = POSE;
  vec4 at = pose * vec4(corner, 1);
  normal = TurnedNormal(pose, cornerNormal);
  toEye = ToEye(at.xyz);
  shadowPlace = ShadowPlace(at.xyz + toSun.xyz * .35, normal);  // past its own hat and arms
  color = cornerColor;
  uv = Placed(cornerUv, _MainTex_ST);
  glow = cornerGlow;
  fogPart = FogAt(at.xyz);
  gl_Position = toScreen * at;
}
#else
uniform sampler2D _MainTex;
uniform bool _MainTex_Set, GrayMode, ReceiveShadow, UseCustomLightDirection;
uniform vec4 _TintColor, _Color, GlobalCharactorColor, _CustomLightDir;
uniform float EnableGlobalCharactorColor, _TransparentValue, _SideAlpth, _Power, _Intensity;

// Of a `CustomSceneLight`.
uniform bool _USE_CHAR_FILL_LIGHT;
uniform vec4 _CustomMainLightDir, _CustomCharMainLightColor, _CharFillLightColor, _CustomGIColor;
uniform float _UseCustomMainLightDir, _CustomCharMainLightDensity, _CustomCharMainLightLerpValue;
uniform float _CharFillLightDensity, _CharacterFillLightRange, _CustomGILerpValue;

void main() {
  vec3 own = color.rgb, facing = normalize(normal);
  if (_MainTex_Set) own *= texture(_MainTex, uv).rgb;
  bool ownLight = UseCustomLightDirection && _CustomLightDir.xyz != vec3(0);
  bool sceneLight = !ownLight && _UseCustomMainLightDir > .5;
  vec3 toLight = ownLight ? normalize(_CustomLightDir.xyz) : sceneLight ? _CustomMainLightDir.xyz : toSun.xyz;
  float lit = smoothstep(.02, .1, dot(facing, toLight));
  if (ReceiveShadow && !sceneLight) lit *= mix(.35, 1., Sunlit(shadowPlace));
  vec3 shade = mix((ambient.rgb + groundAmbient.rgb) * .6, _CustomGIColor.rgb, _CustomGILerpValue);
  vec3 bright = max(sun.rgb * 1.07, shade);
  if (sceneLight) {
    bright = mix(bright, _CustomCharMainLightColor.rgb * _CustomCharMainLightDensity, _CustomCharMainLightLerpValue);
  }
  vec3 light = mix(shade, bright, lit);
  if (_USE_CHAR_FILL_LIGHT) {
    float averted = .5 - .5 * dot(facing, toLight);
    light += _CharFillLightColor.rgb * _CharFillLightDensity * smoothstep(_CharacterFillLightRange, 1., averted);
  }
  light *= mix(vec3(1), GlobalCharactorColor.rgb, EnableGlobalCharactorColor);
  float edge = 1. - clamp(dot(facing, normalize(toEye)), 0., 1.);
  vec3 shown = (own * mix(light, vec3(1.15), glow) + smoothstep(.68, .75, edge) * .1) * _TintColor.rgb;
#ifdef RIM
  shown += _Color.rgb * (pow(edge, _Power) * _Intensity + .3 * _SideAlpth);
#endif
  if (GrayMode) shown = vec3(Brightness(shown));
  result = vec4(Fogged(shown, fogPart), 1);
#ifdef CLEAR
  result *= clamp(_TransparentValue, 0., 1.);
#endif
}
#endif
