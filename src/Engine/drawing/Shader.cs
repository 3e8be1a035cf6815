using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine.Drawing;

/// <summary>A program from two of the engine's shader files; both kinds of file can be shared between programs.</summary>
public sealed unsafe class Shader : IDisposable
{
    private readonly GL gl;
    private readonly uint id;
    private readonly Dictionary<string, int> locations = [];

    /// <param name="definition">
    /// A word that is defined in both files, perhaps with a value ("KIND 3"). With it they leave out what this program never shows.
    /// </param>
    public Shader(Graphics graphics, string vertex, string fragment, string definition = "PLAIN")
    {
        gl = graphics.Gl;
        id = gl.CreateProgram();
        Attach(ShaderType.VertexShader, vertex + ".vert", definition);
        Attach(ShaderType.FragmentShader, fragment + ".frag", definition);
        gl.LinkProgram(id);
        if (gl.GetProgram(id, ProgramPropertyARB.LinkStatus) == 0)
            throw new InvalidOperationException($"{vertex}.vert and {fragment}.frag do not fit: {gl.GetProgramInfoLog(id)}");
    }

    public void Use() => gl.UseProgram(id);

    public void Set(string name, Matrix4x4 value) => gl.UniformMatrix4(Location(name), 1, false, (float*)&value);

    public void Set(string name, Vector4 value) => gl.Uniform4(Location(name), value);

    public void Set(string name, Vector3 value) => gl.Uniform3(Location(name), value);

    public void Set(string name, Vector2 value) => gl.Uniform2(Location(name), value);

    public void Set(string name, float value) => gl.Uniform1(Location(name), value);

    public void Set(string name, int value) => gl.Uniform1(Location(name), value);

    /// <summary>Binds a texture to a unit and tells the sampler of that name.</summary>
    public void Set(string name, int unit, Texture texture)
    {
        gl.ActiveTexture(TextureUnit.Texture0 + unit);
        gl.BindTexture(TextureTarget.Texture2D, texture.Id);
        gl.Uniform1(Location(name), unit);
    }

    public void Dispose() => gl.DeleteProgram(id);

    private int Location(string name)
    {
        if (locations.TryGetValue(name, out var cachedLocation))
            return cachedLocation;
        var location = gl.GetUniformLocation(id, name);
        locations[name] = location;
        return location;
    }

    private void Attach(ShaderType type, string file, string definition)
    {
        var shader = gl.CreateShader(type);
        gl.ShaderSource(shader, Source(file, definition));
        gl.CompileShader(shader);
        if (gl.GetShader(shader, ShaderParameterName.CompileStatus) == 0)
            throw new InvalidOperationException($"{file}: {gl.GetShaderInfoLog(shader)}");
        gl.AttachShader(id, shader);
        gl.DeleteShader(shader);
    }

    private static string Source(string file, string definition)
    {
        // The first line says the version.
        var lines = ReadLines(file);
        return string.Join('\n', [lines[0], $"#define {definition}", .. lines.Skip(1).SelectMany(Include)]);
    }

    /// <summary>The language of shaders has no "#include FILE" of its own.</summary>
    private static string[] Include(string line) => line.Split(' ') is ["#include", var file] ? ReadLines(file) : [line];

    private static string[] ReadLines(string file)
    {
        using var stream = typeof(Shader).Assembly.GetManifestResourceStream("shaders/" + file)
            ?? throw new FileNotFoundException($"There is no shader {file}.");
        using var reader = new StreamReader(stream);
        return reader.ReadToEnd().Split('\n');
    }
}
