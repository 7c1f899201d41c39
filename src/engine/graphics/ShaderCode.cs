/*
 * Holds the GLSL source of the drawing passes as constants, put together by joining strings.
 * Vertex programs for meshes begin with `place`, which brings a vertex into the world, and those
 * of figures with `figurePlace`, which adds a shift in depth; fragment programs take in `light`
 * for shading or `faceCells` for the picture sheets of a face. A vertex program hands its `out`
 * values to the fragment program by name and type, so both halves of a pass have to change
 * together. SKINNED, HAIR, FACE and ADDITIVE pick variants when the source is compiled.
 * `Shader.IsFlat` recognises flat content by comparing a pass with `FlatVertex`.
 */
namespace Engine;

/// <summary>
/// The programs of the graphics card. Meshes arrive in the world's space by their bones; a plain mesh has a single one,
/// its object's place. The frame's own values (`viewProjection`, `eye`, the light) come first, then the materials'. Vectors stand left
/// of matrices, as in the rest of the engine.
/// </summary>
static class ShaderCode
{
    /// <summary>
    /// Three vectors make one bone, each giving one coordinate of the result: a vec4 left of a
    /// mat3x4 yields a vec3 of dot products. So bone 5 reads `bones[15]` to `bones[17]`, and 384
    /// vectors hold 128 bones. The fourth number of each vector is the shift; a point comes with w
    /// = 1 and takes it, a direction with w = 0 and only turns. The four weights must add up to 1,
    /// or the point is drawn towards the world's origin. The empty line at the end keeps `#endif`
    /// apart from the text joined on after it.
    /// </summary>
    const string place = """
        layout(location = 0) in vec3 position;
        layout(location = 1) in vec2 uv0;
        layout(location = 2) in vec3 normal0;
        layout(location = 3) in vec4 color0;
        layout(location = 4) in vec4 tangent0;
        layout(location = 5) in vec4 boneIds;
        layout(location = 6) in vec4 boneWeights;
        uniform mat4 viewProjection;
        uniform vec4 _MainTex_Place;
        vec2 textureUv() { return uv0 * _MainTex_Place.xy + _MainTex_Place.zw; }
        #ifdef SKINNED
        uniform vec4 bones[384];
        mat3x4 bone(float id, float weight) {
            int i = int(id) * 3;
            return mat3x4(bones[i], bones[i + 1], bones[i + 2]) * weight;
        }
        mat3x4 place() {
            return bone(boneIds.x, boneWeights.x) + bone(boneIds.y, boneWeights.y) + bone(boneIds.z, boneWeights.z) + bone(boneIds.w, boneWeights.w);
        }
        #else
        uniform vec4 bones[3];
        mat3x4 place() { return mat3x4(bones[0], bones[1], bones[2]); }
        #endif

        """;

    /// <summary>
    /// Only vertices whose blue lies between 0.15 and 0.25 are moved. The depth follows the height
    /// in the unposed mesh: nothing up to 0.06, about 0.095 at 0.15, the full 0.19 from 0.24 to
    /// 0.62, and nothing again from 0.78. Just z is taken from the deeper point, so the outline on
    /// the screen stays where it was. Dividing by `deeper.w` and multiplying by `clip.w` makes the
    /// card's own division by w arrive at the deeper point's depth.
    /// </summary>
    const string figurePlace = place + """
        uniform vec3 eye;
        // Legs under a skirt or coat lie deeper in the picture than they stand, so that no knee comes through the cloth. Feet stay on the floor,
        // and hips before the lining of an open coat.
        vec4 seen(vec3 world) {
            vec4 clip = vec4(world, 1) * viewProjection;
            if (abs(color0.b - 0.2) > 0.05) return clip;
            float depth = 0.19 * smoothstep(0.06, 0.24, position.y) * (1.0 - smoothstep(0.62, 0.78, position.y));
            vec4 deeper = vec4(world + normalize(world - eye) * depth, 1) * viewProjection;
            return vec4(clip.xy, deeper.z / deeper.w * clip.w, clip.w);
        }

        """;

    /// <summary>
    /// The vertex colour carries settings rather than paint: red tells how open a place is to the
    /// light, green the width of the outline, blue the kind of surface (around 0.2 legs, the middle
    /// hair, from 0.75 metal), alpha how warm its shadow is. `rest` keeps the unposed position, so
    /// that the ring on the hair and the depth of the iris stay with the head as it moves. Normals
    /// and tangents leave here with any length, since blending bones and interpolation shorten
    /// them; the fragment programs normalise them. The position has to go through `seen` as in
    /// `OutlineVertex`, or legs and their lines would part in depth.
    /// </summary>
    public const string FigureVertex = figurePlace + """
        out vec2 uv; out vec3 normal; out vec3 tangent; out vec3 world; out vec3 rest; out vec4 surface;
        void main() {
            mat3x4 b = place();
            world = vec4(position, 1) * b;
            rest = position;
            normal = vec4(normal0, 0) * b;
            tangent = vec4(tangent0.xyz, 0) * b;
            uv = textureUv();
            surface = color0;
            gl_Position = seen(world);
        }
        """;

    /// <summary>The shell drawn inside out behind the figure; its width is in pixels at any distance.</summary>
    public const string OutlineVertex = figurePlace + """
        uniform vec4 viewport; uniform vec3 outline; // size in pixels; line width at distance 1, density, depth of a metre
        uniform vec4 _Outline;
        out vec2 uv; out vec4 surface;
        void main() {
            mat3x4 b = place();
            vec3 world = vec4(position, 1) * b;
            vec4 clip = seen(world);
            vec3 hull = vec4(tangent0.w < 0.0 ? tangent0.xyz : normal0, 0) * b;
            vec2 way = (vec4(hull, 0) * viewProjection).xy * vec2(viewport.x / viewport.y, 1);
            // Usual vertices hold 0.5, and a line narrower than a pixel has gaps.
            float width = clamp(outline.x * viewport.y / clip.w, max(1.8 * outline.y, 2.2), 3.4 * outline.y) * color0.g * _Outline.x;
            clip.xy += way / max(length(way), 1e-5) * width * 2.0 / viewport.xy * clip.w;
            // 30 mm behind at 1 m and up to 250 farther off: lines run around figures rather than through them.
            clip.z += outline.z * min(0.03, 0.25 / (clip.w * clip.w)) * clip.w;
            uv = textureUv();
            surface = color0;
            gl_Position = clip;
        }
        """;

    /// <summary>
    /// The ink comes from the surface's own colour: made more vivid, darkened, then drawn towards a
    /// red brown by up to three quarters as the vertex alpha rises. The factor 1.5 goes beyond the
    /// colour itself and can leave the range, which is why the clamp follows. Pure red with alpha 0
    /// has a brightness of 0.3 and becomes (1.35, -0.15, -0.15), then (0.54, -0.045, -0.054) and
    /// finally (0.54, 0, 0). With FACE one fixed skin colour replaces the texel, so the line
    /// doesn't change with the texture. `_Color.a` multiplies all four channels, as premultiplied
    /// colours need.
    /// </summary>
    public const string OutlineFragment = """
        in vec2 uv; in vec4 surface;
        uniform sampler2D _MainTex; uniform vec4 _Color;
        out vec4 color;
        void main() {
            vec3 a = texture(_MainTex, uv).rgb;
        #ifdef FACE
            a = vec3(0.98, 0.80, 0.72);
        #endif
            float l = dot(a, vec3(0.3, 0.6, 0.1));
            vec3 ink = mix(vec3(l), a, 1.5) * vec3(0.40, 0.30, 0.36);
            ink = mix(ink, vec3(0.50, 0.24, 0.22), surface.a * 0.75);
            color = vec4(clamp(ink, 0.0, 1.0) * _Color.rgb, 1) * _Color.a;
        }
        """;

    /// <summary>
    /// `toon` turns the angle to the light into 0 to 1, with the border of the shadow at 0.5. At
    /// `open` = 0 this is multiplied by 0.35, so even a surface facing the light stays in shadow.
    /// The three cloth mixes depend on their order: for (0.8, 0.3, 0.3) the second and third both
    /// apply in full, and the last one wins. At `warm` = 1 the cloth colours drop out and the lit
    /// part is the plain albedo. `soft` must be above 0, because smoothstep needs two different
    /// edges. `eye` and `ground` are declared here, so a program that joins this text must not
    /// declare them again.
    /// </summary>
    const string light = """
        uniform vec3 toLight; uniform vec3 toRim; uniform vec3 eye; uniform float ground;
        uniform vec3 shadeCool; uniform vec3 shadeWarm; uniform vec3 rimColor;
        vec3 strengthen(vec3 c, float s) { float l = dot(c, vec3(0.299, 0.587, 0.114)); return clamp(mix(vec3(l), c, s), 0.0, 1.0); }
        // Two steps of shadow with soft edges; 'open' pushes corners and folds into the dark.
        vec3 toon(vec3 albedo, vec3 n, float open, float warm, float soft) {
            float d = dot(n, toLight) * 0.5 + 0.5;
            d *= mix(0.35, 1.0, open);
            float lit = smoothstep(0.50 - soft, 0.50 + soft, d);
            float deep = smoothstep(0.28, 0.52, open); // the second step belongs to covered places only
            // Each colour darkens within its family: only white and grey turn towards violet.
            vec3 cloth = mix(shadeCool, vec3(0.80, 0.835, 0.865), smoothstep(0.05, 0.35, albedo.g - albedo.r));
            cloth = mix(cloth, vec3(0.93, 0.865, 0.81), smoothstep(0.05, 0.40, albedo.r - albedo.b));
            cloth = mix(cloth, vec3(0.89, 0.765, 0.80), smoothstep(0.10, 0.35, albedo.r - albedo.g));
            vec3 shade = mix(cloth, shadeWarm, warm);
            vec3 first = strengthen(albedo * shade, 1.12);
            vec3 second = strengthen(albedo * shade * mix(vec3(0.84, 0.82, 0.92), vec3(0.92, 0.84, 0.86), warm), 1.1);
            // Within the light a faint gradient keeps white cloth round.
            vec3 light = albedo * mix(vec3(0.925, 0.92, 0.965), vec3(1.0), smoothstep(0.55, 0.88, d));
            return mix(mix(second, first, deep), mix(light, albedo, warm), lit);
        }
        vec3 rim(vec3 n, vec3 v, float strength) {
            float edge = 1.0 - max(dot(n, v), 0.0);
            float side = smoothstep(0.05, 0.55, dot(n, toRim));
            return rimColor * smoothstep(0.58, 0.70, edge) * side * strength;
        }

        """;

    /// <summary>
    /// Colour is built up in order: two-step shadow, ring on the hair, metal, rim, floor. The limit
    /// of 1 comes after the sums and before `_Color`, so that a fading tint works on the finished
    /// colour. The ring's strokes follow the angle around `_Crown` in the unposed head, about 33 in
    /// a full turn, and so stay on the same strands when the head turns; the ring itself also
    /// depends on the view and wanders with it. It is left out for a blue outside 0.25 to 0.75. The
    /// rim weakens on bright surfaces: white gets 0.4 of the factor that black gets in full.
    /// </summary>
    public const string ToonFragment = """
        in vec2 uv; in vec3 normal; in vec3 tangent; in vec3 world; in vec3 rest; in vec4 surface;
        uniform sampler2D _MainTex; uniform vec4 _Color; uniform vec4 _Crown;
        out vec4 color;

        """ + light + """
        #ifdef HAIR
        float chance(float x) { return fract(sin(x * 12.9898) * 43758.5453); }
        // Pointed brush strokes side by side, each as long as chance will have it.
        float strokes(float x) {
            float a = 1.0 - abs(fract(x) - 0.5) * 2.0, b = 1.0 - abs(fract(x * 2.7 + 0.4) - 0.5) * 2.0;
            return a * (0.25 + 0.75 * chance(floor(x))) * 0.75 + b * chance(floor(x * 2.7 + 0.4) + 7.0) * 0.45;
        }
        #endif
        void main() {
            vec3 albedo = texture(_MainTex, uv).rgb;
            vec3 n = normalize(normal), v = normalize(eye - world);
            vec3 c = toon(albedo, n, surface.r, surface.a, 0.018);
        #ifdef HAIR
            // One ring of light around the head, its edges drawn out along the strands.
            vec3 t = normalize(tangent);
            float th = dot(t, normalize(v + vec3(0, 0.66, 0)));
            vec3 q = rest - _Crown.xyz;
            float x = atan(q.x, q.z) * 5.2;
            float stroke = strokes(x);
            float s = smoothstep(-0.02 - 0.20 * stroke, 0.04 - 0.20 * stroke, th) * smoothstep(0.40 - 0.16 * strokes(x + 31.0), 0.10, th);
            // None on what hangs down or isn't hair.
            s *= smoothstep(0.20, 0.42, dot(n, v)) * smoothstep(0.5, 0.9, surface.r) * smoothstep(-0.12, -0.05, q.y) * step(abs(surface.b - 0.5), 0.25);
            vec3 shine = strengthen(min(albedo * 1.22 + vec3(0.16, 0.15, 0.15), vec3(1)), 1.05);
            c = mix(c, shine, s * 0.68);
        #endif
            float metal = step(0.75, surface.b);
            c = mix(c, albedo * 1.12 + 0.12, smoothstep(0.955, 0.965, dot(n, normalize(toLight + v))) * 0.8 * metal);
            c += smoothstep(0.10, 0.16, reflect(-v, n).y) * 0.16 * metal * albedo;
            c += rim(n, v, mix(0.2, 1.0, surface.r)) * mix(albedo * 1.25, vec3(1), 0.22) * (1.0 - 0.6 * dot(albedo, vec3(0.3, 0.6, 0.1)));
            // The floor takes a little light and warmth away.
            c *= mix(vec3(0.90, 0.885, 0.95), vec3(1.01, 1.005, 1.0), smoothstep(0.0, 1.1, world.y - ground));
            color = vec4(min(c, vec3(1)) * _Color.rgb, 1) * _Color.a;
        }
        """;

    /// <summary>Sheets hold the states of a feature side by side; those of the eyes and brows show her left one, the right mirrors it.</summary>
    const string faceCells = """
        uniform vec4 lidGrid; uniform vec4 browGrid; uniform vec4 lidArea; uniform vec4 browArea; uniform vec4 lidCells; uniform vec4 browCells;
        uniform sampler2D lids; uniform sampler2D brows;
        float small; // which copy of the sheets to take; the smallest would mix neighbours
        // One cell; 'at' runs from 0 to 1 across it, outside there is nothing.
        vec4 cell(sampler2D sheet, vec4 grid, vec2 which, vec2 at) {
            vec2 inside = step(abs(at - 0.5), vec2(0.5));
            return textureLod(sheet, (which + clamp(at, 0.004, 0.996)) / grid.xy, small) * (inside.x * inside.y);
        }
        vec3 over(vec3 below, vec4 layer) { return layer.rgb + below * (1.0 - layer.a); }

        """;

    /// <summary>
    /// `small` has to be set first, since `cell` reads it. `left` mirrors the picture around the
    /// middle: 0.3 and 0.7 both read at 0.7, while each side picks its own cell. Irises and lights
    /// aren't mirrored, only placed on either side, so both eyes shine from the same direction. The
    /// white is divided by its alpha because the finished eye is mixed in by that alpha, which also
    /// cuts the iris off at the lids' opening. The layers then go from back to front: cheeks, lids,
    /// brows, mouth, tears. The iris shifts by at most 0.012 with the view, the lights by 0.4 of
    /// that.
    /// </summary>
    public const string FaceFragment = """
        in vec2 uv; in vec3 normal; in vec3 tangent; in vec3 world; in vec3 rest; in vec4 surface;
        uniform sampler2D _MainTex; uniform vec4 _Color;
        uniform sampler2D whites; uniform sampler2D mouths; uniform sampler2D irises; uniform sampler2D lights; uniform sampler2D marks;
        uniform vec4 eyes; uniform vec4 mouthGrid; uniform vec4 irisGrid; uniform vec4 markGrid; uniform vec4 mouthArea; uniform vec4 markArea;
        uniform vec4 mouthCell; uniform vec4 irisCell; uniform vec4 irisScale; uniform vec4 cheek; uniform vec4 tears;
        uniform vec4 gaze; uniform vec3 eyeAtRest; // the camera where it would be if the head were at rest
        out vec4 color;

        """ + light + faceCells + """
        void main() {
            small = clamp(log2(fwidth(uv.y) * 1024.0), 0.0, 2.0);
            vec3 n = normalize(normal), v = normalize(eye - world);
            vec3 c = toon(texture(_MainTex, uv).rgb, n, surface.r, 1.0, 0.02);
            c = min(c + rim(n, v, surface.r) * 0.55, vec3(1));
            float side = uv.x > 0.5 ? 1.0 : -1.0;
            vec2 left = vec2(0.5 + abs(uv.x - 0.5), uv.y);
            vec2 lid = side > 0.0 ? lidCells.xy : lidCells.zw, brow = side > 0.0 ? browCells.xy : browCells.zw;
            vec2 at = (left - lidArea.xy) / lidArea.zw;
            vec4 w = cell(whites, lidGrid, lid, at);
            vec2 centre = vec2(0.5 + side * (eyes.x - 0.5), eyes.y);
            vec2 look = side > 0.0 ? gaze.xy : gaze.zw;
            // The iris lies a little behind the surface: it shifts with the view, which makes the eye alive.
            vec3 hv = normalize(eyeAtRest - rest);
            vec2 depth = clamp(hv.xy / max(hv.z, 0.35), -1.2, 1.2) * 0.010;
            vec2 radius = eyes.zw * irisScale.x * 2.0;
            vec4 i = cell(irises, irisGrid, irisCell.xy, (uv - centre - look + depth) / radius + 0.5);
            vec4 l = cell(lights, irisGrid, irisCell.xy, (uv - centre - look * 0.65 + depth * 0.4) / radius + 0.5);
            vec3 e = over(over(w.rgb / max(w.a, 0.001), i), l);
            c = mix(c, e * mix(0.86, 1.0, smoothstep(0.3, 0.6, dot(n, toLight) * 0.5 + 0.5)), w.a);
            vec2 mark = (left - markArea.xy) / markArea.zw;
            if (cheek.x > 0.0) c = over(c, cell(marks, markGrid, vec2(0), mark) * cheek.x);
            c = over(c, cell(lids, lidGrid, lid, at));
            c = over(c, cell(brows, browGrid, brow, (left - browArea.xy) / browArea.zw));
            c = over(c, cell(mouths, mouthGrid, mouthCell.xy, (uv - mouthArea.xy) / mouthArea.zw));
            if (tears.x > 0.0) c = over(c, cell(marks, markGrid, vec2(1, 0), mark) * tears.x);
            color = vec4(c * _Color.rgb, 1) * _Color.a;
        }
        """;

    /// <summary>The face pulled 35 mm towards the camera, so that a fringe doesn't hide the brows but a hand does.</summary>
    public const string VeilVertex = place + """
        uniform vec4 lidArea; uniform vec3 eye;
        out vec2 uv; out float seen;
        void main() {
            mat3x4 b = place();
            vec3 world = vec4(position, 1) * b;
            vec4 clip = vec4(world, 1) * viewProjection;
            // Whoever looks down on a bowed head sees hair alone.
            seen = 1.0 - smoothstep(0.30, 0.55, dot(normalize(vec4(0, 1, 0, 0) * b), normalize(eye - world)));
            vec4 near = clip - vec4(0, 0, 0.035, 0.035);
            clip.z = near.z / near.w * clip.w;
            uv = textureUv();
            // Chin and cheeks have nothing to show.
            if (uv.y > lidArea.y + lidArea.w + 0.05) clip.z = 2.0 * clip.w;
            gl_Position = clip;
        }
        """;

    /// <summary>
    /// Only lids and brows are drawn again, with the same mirroring and cells as in `FaceFragment`,
    /// so both have to change together or the veil slips off the face below. The cells are
    /// premultiplied: the lid lies over the brow, and one factor scales all four channels. Lid and
    /// brow at alpha 0.5 each give 0.75, and at full `seen` and `_Color.a` 0.45 of that is left. Of
    /// `_Color` only the alpha counts. `seen` is a value from `VeilVertex`, which builds on `place`
    /// alone because `figurePlace` already has a function of that name.
    /// </summary>
    public const string VeilFragment = "in vec2 uv; in float seen; uniform vec4 _Color; out vec4 color;\n" + faceCells + """
        void main() {
            small = clamp(log2(fwidth(uv.y) * 1024.0), 0.0, 2.0);
            vec2 left = vec2(0.5 + abs(uv.x - 0.5), uv.y);
            vec4 lid = cell(lids, lidGrid, uv.x > 0.5 ? lidCells.xy : lidCells.zw, (left - lidArea.xy) / lidArea.zw);
            vec4 brow = cell(brows, browGrid, uv.x > 0.5 ? browCells.xy : browCells.zw, (left - browArea.xy) / browArea.zw);
            color = (lid + brow * (1.0 - lid.a)) * (0.6 * seen * _Color.a);
        }
        """;

    /// <summary>
    /// The bones give a vec3 in the world, which needs a 1 as its fourth number again before
    /// `viewProjection` can move it. The matrix must stay on the right: on the left GLSL would use
    /// it transposed. `tint` leaves as it is stored, not multiplied by its alpha, because
    /// `PlainFragment` does that; `FlatVertex` differs here, as its colours arrive multiplied
    /// already.
    /// </summary>
    public const string PlainVertex = place + """
        out vec2 uv; out vec4 tint;
        void main() {
            uv = textureUv();
            tint = color0;
            gl_Position = vec4(vec4(position, 1) * place(), 1) * viewProjection;
        }
        """;

    /// <summary>
    /// The texel counts as premultiplied, while `_Color` and `tint` are not, so each gets its rgb
    /// multiplied by its own alpha first. A white texel with `_Color` (1, 1, 1, 0.5) and tint (1,
    /// 0.5, 0, 0.5) gives (0.25, 0.125, 0, 0.25). With ADDITIVE the alpha becomes 0 after that:
    /// under premultiplied blending the colour is then added and hides nothing behind it, yet still
    /// fades with both alphas.
    /// </summary>
    public const string PlainFragment = """
        in vec2 uv; in vec4 tint; uniform sampler2D _MainTex; uniform vec4 _Color; out vec4 color;
        void main() {
            vec4 c = texture(_MainTex, uv) * vec4(_Color.rgb * _Color.a, _Color.a) * vec4(tint.rgb * tint.a, tint.a);
        #ifdef ADDITIVE
            c.a = 0.0;
        #endif
            color = c;
        }
        """;

    /// <summary>
    /// Scenery brings its light along in its vertices. The air between it and the camera takes its strength away, but for
    /// what shines by itself: the less alpha, the more it does. It fills whole screens, so its pixels do next to nothing.
    /// </summary>
    public const string SceneryVertex = place + """
        uniform vec3 eye; uniform vec4 _Haze; uniform vec4 _HazeRange; uniform vec4 _Color;
        out vec2 uv; out vec3 tint; out vec3 air;
        void main() {
            vec3 world = vec4(position, 1) * place();
            uv = textureUv();
            float way = max(length(world - eye) - _HazeRange.x, 0.0);
            float haze = _Haze.a * (1.0 - exp2(-way / _HazeRange.y)) * color0.a;
            tint = color0.rgb * _Color.rgb * (_Color.a * (1.0 - haze));
            air = _Haze.rgb * (_Color.a * haze);
            gl_Position = vec4(world, 1) * viewProjection;
        }
        """;

    /// <summary>
    /// `SceneryVertex` has already put `_Color`, its alpha and the haze into `tint` and `air`;
    /// multiplying by `_Color.rgb` here would tint twice. A texel of 0.8 under a haze of 0.25
    /// coloured 0.6, with all else at 1, becomes 0.8 * 0.75 + 0.6 * 0.25 = 0.75. The texture's own
    /// alpha is ignored, so it can't cut holes. As the haze is worked out at the corners, it runs
    /// evenly across a triangle, and very large triangles show it only roughly.
    /// </summary>
    public const string SceneryFragment = """
        in vec2 uv; in vec3 tint; in vec3 air; uniform sampler2D _MainTex; uniform vec4 _Color; out vec4 color;
        void main() { color = vec4(texture(_MainTex, uv).rgb * tint + air, _Color.a); }
        """;

    /// <summary>A ball of sky around the camera, behind everything else.</summary>
    public const string SkyVertex = place + """
        uniform vec3 eye;
        out vec2 uv; out vec4 tint;
        void main() {
            uv = textureUv();
            tint = vec4(1);
            gl_Position = (vec4(eye + position, 1) * viewProjection).xyww;
        }
        """;

    /// <summary>Flat content: positions come in the picture's own space or are brought there, colours are premultiplied.</summary>
    public const string FlatVertex = """
        layout(location = 0) in vec3 position;
        layout(location = 1) in vec2 uv0;
        layout(location = 3) in vec4 color0;
        uniform mat4 viewProjection; uniform vec4 _MainTex_Place;
        out vec2 uv; out vec4 tint;
        void main() {
            uv = uv0 * _MainTex_Place.xy + _MainTex_Place.zw;
            tint = color0;
            gl_Position = vec4(position, 1) * viewProjection;
        }
        """;

    /// <summary>
    /// Here `tint` is premultiplied and goes in as it is; only `_Color` still needs its rgb
    /// multiplied by its alpha. Half transparent red arrives as (0.5, 0, 0, 0.5), and with a white
    /// texel and `_Color` (1, 1, 1, 0.5) leaves as (0.25, 0, 0, 0.25). Multiplying the tint by its
    /// alpha once more, as `PlainFragment` does, would darken everything that is partly
    /// transparent.
    /// </summary>
    public const string FlatFragment = """
        in vec2 uv; in vec4 tint; uniform sampler2D _MainTex; uniform vec4 _Color; out vec4 color;
        void main() {
            vec4 c = texture(_MainTex, uv) * tint * vec4(_Color.rgb * _Color.a, _Color.a);
        #ifdef ADDITIVE
            c.a = 0.0;
        #endif
            color = c;
        }
        """;

    /// <summary>
    /// Drawn in three tones of one colour: red runs from its dark over itself to white. Alpha tells how far the edge is (0.5 lies on
    /// it), so that edges are crisp however large the picture is shown; where blue is set, so are the borders between tones. As the
    /// tint's alpha falls, the picture is eaten away from where green is low.
    /// </summary>
    public const string TonesFragment = """
        in vec2 uv; in vec4 tint; uniform sampler2D _MainTex; uniform vec4 _Color; uniform vec4 _Dark; out vec4 color;
        void main() {
            vec4 c = texture(_MainTex, uv);
            vec3 paint = tint.rgb / max(tint.a, 0.004);
            vec3 field = c.rgb / max(c.a, 0.004);
            float tone = field.r, soft = clamp(fwidth(tone) * 0.7, 0.01, 0.25), eaten = 1.0 - tint.a;
            float steps = 0.5 * smoothstep(0.25 - soft, 0.25 + soft, tone) + 0.5 * smoothstep(0.75 - soft, 0.75 + soft, tone);
            tone = 2.0 * mix(tone, steps, field.b);
            paint = tone < 1.0 ? mix(paint * _Dark.rgb, paint, tone) : mix(paint, vec3(1), tone - 1.0);
            float edge = clamp(fwidth(c.a) * 0.7, 0.02, 0.5);
            float shows = smoothstep(0.5 - edge, 0.5 + edge, c.a) * smoothstep(eaten - 0.06, eaten + 0.06, field.g + 0.061);
            color = vec4(paint * _Color.rgb, 1) * (shows * _Color.a);
        }
        """;

    /// <summary>The tint's alpha is the border between what shows (0) and what has gone (1), drawn along a pattern's brightness.</summary>
    public const string TransitionFragment = """
        in vec2 uv; in vec4 tint; uniform sampler2D _MainTex; uniform sampler2D _Pattern; uniform vec4 _Color; uniform vec4 _Softness; out vec4 color;
        void main() {
            float soft = max(_Softness.x, 0.001);
            float border = tint.a * (1.0 + soft);
            float shows = smoothstep(border - soft, border, texture(_Pattern, uv).r);
            vec3 t = tint.a > 0.0 ? tint.rgb / tint.a : vec3(1);
            color = texture(_MainTex, uv) * vec4(t * _Color.rgb, 1) * (shows * _Color.a);
        }
        """;

    /// <summary>An illustration cut out around its middle, enlarged.</summary>
    public const string PortraitFragment = """
        in vec2 uv; in vec4 tint; uniform sampler2D _MainTex; uniform vec4 _Color; uniform vec4 _Zoom; out vec4 color;
        void main() { color = texture(_MainTex, (uv - 0.5) / max(_Zoom.x, 0.01) + 0.5) * tint * vec4(_Color.rgb * _Color.a, _Color.a); }
        """;

    /// <summary>
    /// Finds out which way an edge runs, and mixes the colours along it. Both steps take four points around and share the
    /// loop's code: where a program stands in for the card, only a loop is really left, a branch never. It must not know the
    /// number of rounds either, which comes with the picture's size.
    /// </summary>
    public const string EdgesFragment = """
        in vec2 uv; uniform sampler2D _MainTex; uniform vec4 _MainTex_Size; out vec4 color;
        float light(vec3 c) { return dot(c, vec3(0.3, 0.6, 0.1)); }
        vec3 at(vec2 place) { return texture(_MainTex, place).rgb; }
        void main() {
            vec2 s = 0.5 / _MainTex_Size.xy, p = s, q = vec2(s.x, -s.y);
            vec3 here = texelFetch(_MainTex, ivec2(uv * _MainTex_Size.xy), 0).rgb;
            float low = 0.0, high = 0.0;
            for (int round = 0; round < int(_MainTex_Size.z); round++) {
                vec3 pa = at(uv - p), pd = at(uv + p), pb = at(uv + q), pc = at(uv - q);
                if (round == 1) {
                    vec3 near = 0.5 * (pa + pd), wide = 0.5 * near + 0.25 * (pb + pc);
                    // Too far along it lies something else.
                    here = light(wide) < low || light(wide) > high ? near : wide;
                    break;
                }
                float a = light(pa), b = light(pb), c = light(pc), d = light(pd), m = light(here);
                low = min(m, min(min(a, b), min(c, d)));
                high = max(m, max(max(a, b), max(c, d)));
                if (high - low <= max(0.04, high * 0.1)) break;
                vec2 way = vec2(c + d - a - b, a + c - b - d);
                q = clamp(way / (min(abs(way.x), abs(way.y)) + max((a + b + c + d) * 0.03, 0.008)), -8.0, 8.0) * s;
                p = q / 3.0;
            }
            color = vec4(here, 1);
        }
        """;

    /// <summary>
    /// The mean of four points on the diagonals, `_Spread.x` texels away in both directions. The
    /// weights add up to 1, so an even area keeps its colour, and a spread of 0 returns the picture
    /// as it was. At 0.5, with linear filtering and a target of the same size, each point falls
    /// between four texels, and the result weighs the middle 4/16, the sides 2/16 and the corners
    /// 1/16. Nothing between the points is read, so a wide spread in a single round shows four
    /// copies instead of a smooth blur.
    /// </summary>
    public const string BlurFragment = """
        in vec2 uv; in vec4 tint; uniform sampler2D _MainTex; uniform vec4 _MainTex_Size; uniform vec4 _Spread; out vec4 color;
        void main() {
            vec2 s = _Spread.x / _MainTex_Size.xy;
            color = 0.25 * (texture(_MainTex, uv - s) + texture(_MainTex, uv + s) + texture(_MainTex, uv + vec2(s.x, -s.y)) + texture(_MainTex, uv + vec2(-s.x, s.y)));
        }
        """;

    /// <summary>The sharp picture with a soft, bright copy of itself on top.</summary>
    public const string SoftFocusFragment = """
        in vec2 uv; in vec4 tint; uniform sampler2D _MainTex; uniform vec4 _MainTex_Size; uniform vec4 _Spread; uniform vec4 _Strength; out vec4 color;
        void main() {
            vec2 s = _Spread.x / _MainTex_Size.xy;
            vec4 c = texture(_MainTex, uv);
            vec4 soft = 0.125 * (texture(_MainTex, uv - s) + texture(_MainTex, uv + s) + texture(_MainTex, uv + vec2(s.x, -s.y)) + texture(_MainTex, uv + vec2(-s.x, s.y))
                + texture(_MainTex, uv + vec2(s.x * 2.0, 0)) + texture(_MainTex, uv - vec2(s.x * 2.0, 0)) + texture(_MainTex, uv + vec2(0, s.y * 2.0)) + texture(_MainTex, uv - vec2(0, s.y * 2.0)));
            color = vec4(mix(c.rgb, 1.0 - (1.0 - c.rgb) * (1.0 - soft.rgb), _Strength.x), c.a);
        }
        """;
}
