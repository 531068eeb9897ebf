using System.Runtime.InteropServices;
using Raylib_cs;

namespace Spindrift.Desktop;

/// <summary>A shader program for the game's triangles.</summary>
sealed unsafe class Shader
{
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

    // Noise of half a colour step hides the bands in dark gradients and leaves exact colours as they are.
    const string Begin = """
        #version 330
        in vec2 at;
        in vec4 tint;
        flat in vec4 ink;
        uniform sampler2D pictures;
        uniform sampler2D glyphs;
        uniform float glyphSlope;
        out vec4 result;

        vec4 dithered(vec4 c)
        {
            float noise = fract(52.9829189 * fract(dot(gl_FragCoord.xy, vec2(0.06711056, 0.00583715))));
            return vec4(c.rgb + (noise - 0.5) * (0.98 / 255.0), c.a);
        }

        """;

    /// <summary>The shader for plain colours.</summary>
    internal const string Plain = Begin + """

        void main()
        {
            result = dithered(tint);
        }
        """;

    /// <summary>The shader for pictures, multiplied by colours.</summary>
    internal const string Pictures = Begin + """

        void main()
        {
            result = dithered(texture(pictures, at) * tint);
        }
        """;

    /// <summary>
    /// The shader for everything, including glyphs and grey or lit pictures, as the style of each vertex says. A texel of a glyph always
    /// stands for the same distance, so the width of a pixel follows from the texture's scale alone.
    /// </summary>
    internal const string Everything = Begin + """

        void main()
        {
            vec4 c;
            if (ink.x > 0.0)
            {
                float pixel = glyphSlope * 0.7 * length(vec4(dFdx(at), dFdy(at))) + ink.y;
                c = tint * clamp((texture(glyphs, at).r - ink.x) / pixel + 0.5, 0.0, 1.0);
            }
            else
            {
                c = texture(pictures, at) * tint;
                c.rgb = mix(c.rgb, vec3(dot(c.rgb, vec3(0.299, 0.587, 0.114))), ink.z);
            }
            c.rgb += ink.w * c.rgb * max(c.a - c.rgb, 0.0);
            result = dithered(c);
        }
        """;

    readonly uint _program;
    readonly int _pixelSize;
    int _width, _height;

    internal Shader(string fragmentCode)
    {
        nint vertex = Marshal.StringToCoTaskMemUTF8(VertexCode), fragment = Marshal.StringToCoTaskMemUTF8(fragmentCode);
        _program = Rlgl.LoadShaderCode((sbyte*)vertex, (sbyte*)fragment);
        Marshal.FreeCoTaskMem(vertex);
        Marshal.FreeCoTaskMem(fragment);
        if (_program == 0 || _program == Rlgl.GetShaderIdDefault())
            throw new NotSupportedException("The graphics driver does not accept the game's shader");
        _pixelSize = Place("pixelSize");
    }

    internal void Use() => Rlgl.EnableShader(_program);

    internal void Set(string name, int value)
    {
        Use();
        Rlgl.SetUniform(Place(name), &value, (int)ShaderUniformDataType.Int, 1);
    }

    internal void Set(string name, float value)
    {
        Use();
        Rlgl.SetUniform(Place(name), &value, (int)ShaderUniformDataType.Float, 1);
    }

    /// <summary>Sets the size of the target in pixels, the unit of all positions.</summary>
    internal void Fit(int width, int height)
    {
        if (_width == width && _height == height) return;
        (_width, _height) = (width, height);
        Use();
        var pixelSize = stackalloc float[] { 2f / _width, 2f / _height };
        Rlgl.SetUniform(_pixelSize, pixelSize, (int)ShaderUniformDataType.Vec2, 1);
    }

    int Place(string uniform)
    {
        var text = Marshal.StringToCoTaskMemUTF8(uniform);
        var place = Rlgl.GetLocationUniform(_program, (sbyte*)text);
        Marshal.FreeCoTaskMem(text);
        return place;
    }
}
