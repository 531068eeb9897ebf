/*
 * Builds the shader program from the two GLSL sources below and looks up its uniforms. Load
 * compiles and links once a graphics context exists, and Uniform then takes the program it
 * returned. In the fragment code a positive ink.x selects a glyph and serves as the distance
 * threshold of its edge; otherwise a picture is drawn, greyed by ink.z.
 */
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Spindrift.Desktop;

/// <summary>The one shader that draws pictures and signed-distance glyphs alike; the vertex's style says which.</summary>
static unsafe class Shaders
{
    /// <summary>
    /// Positions are in pixels: with pixelSize at 2 / width, x = 400 in a width of 800 gives 400 *
    /// 2 / 800 - 1 = 0, the middle. The four locations must match the vertex attributes that the
    /// caller binds. Because ink is flat, one vertex decides the style of a whole triangle.
    /// </summary>
    const string VertexCode = """
        #version 330
        layout(location = 0) in vec2 place;
        layout(location = 1) in vec2 texturePlace;
        layout(location = 2) in vec4 color;
        layout(location = 3) in vec4 style;
        uniform vec2 pixelSize;
        out vec2 at;
        out vec4 tint;
        flat out vec4 ink;

        void main()
        {
            at = texturePlace;
            tint = color;
            ink = style;
            gl_Position = vec4(place * pixelSize - 1.0, 0.0, 1.0);
        }
        """;

    // The dither of half a colour step hides the bands of dark gradients and leaves exact colours as they are.
    const string FragmentCode = """
        #version 330
        in vec2 at;
        in vec4 tint;
        flat in vec4 ink;
        uniform sampler2D pictures;
        uniform sampler2D glyphs;
        uniform float glyphSlope;
        out vec4 result;

        void main()
        {
            vec4 c;
            if (ink.x > 0.0)
            {
                // One texel of distance is always the same step, so the width of a pixel follows from the texture's scale alone.
                float pixel = glyphSlope * 0.7 * length(vec4(dFdx(at), dFdy(at))) + ink.y;
                c = tint * clamp((texture(glyphs, at).r - ink.x) / pixel + 0.5, 0.0, 1.0);
            }
            else
            {
                c = texture(pictures, at) * tint;
                c.rgb = mix(c.rgb, vec3(dot(c.rgb, vec3(0.299, 0.587, 0.114))), ink.z);
            }
            float noise = fract(52.9829189 * fract(dot(gl_FragCoord.xy, vec2(0.06711056, 0.00583715))));
            result = vec4(c.rgb + (noise - 0.5) * (0.98 / 255.0), c.a);
        }
        """;

    internal static uint Load()
    {
        nint vertex = Marshal.StringToCoTaskMemUTF8(VertexCode), fragment = Marshal.StringToCoTaskMemUTF8(FragmentCode);
        var program = Rlgl.LoadShaderCode((sbyte*)vertex, (sbyte*)fragment);
        // The driver has taken in the sources by now, so both copies can go, and they go before
        // the check below can throw.
        Marshal.FreeCoTaskMem(vertex);
        Marshal.FreeCoTaskMem(fragment);
        // rlgl answers a failed build with its default shader, so a nonzero number alone does not
        // prove success.
        return program != 0 && program != Rlgl.GetShaderIdDefault()
            ? program
            : throw new NotSupportedException("The graphics driver does not accept the game's shader");
    }

    /// <summary>
    /// Returns -1 for a name that the linked program does not use. A location holds only for the
    /// program it was asked from.
    /// </summary>
    internal static int Uniform(uint program, string name)
    {
        var text = Marshal.StringToCoTaskMemUTF8(name);
        var location = Rlgl.GetLocationUniform(program, (sbyte*)text);
        Marshal.FreeCoTaskMem(text);
        return location;
    }
}
