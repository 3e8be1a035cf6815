using System.Numerics;
using Engine.Drawing;
using Engine.Models;

namespace Engine.Tests;

public sealed class MaterialTests : EngineTest
{
    [Theory]
    [InlineData("Mobile/Particles/ParticleAdd", 0x000080FFu)]
    [InlineData("Mobile/Particles/ParticleBlend", 0xFF0080FFu)]
    public void A_picture_takes_the_colours_of_its_material_and_begins_anew_past_its_edge(string shader, uint ink)
    {
        var flow = new Material("flow", shader) { ["_Color"] = new(1, 0.5f, 0, 1) };
        flow.SetScale(Material.MainTexture, new(2, 1));
        flow.SetOffset(Material.MainTexture, new(-0.75f, 0));
        Assert.Equal([0, 3, 7, 8], Draw(flow, ink));
    }

    [Fact]
    public void Both_layers_of_a_stream_slide_at_their_own_speeds()
    {
        var stream = new Material("stream", "Mobile/UV/Sine_Add") { ["_ScrollX"] = new(0.25f), ["_Scroll2X"] = new(-0.5f) };
        Run(60);
        Assert.Equal([0, 4, 6, 8], Draw(stream, 0x00808080u));
    }

    [Fact]
    public void A_line_is_drawn_once_for_each_of_its_materials()
    {
        var quads = new QuadBatch();
        var line = new Polyline();
        line.Set(Vector3.Zero, Vector3.UnitX);
        foreach (var count in (ReadOnlySpan<int>)[0, 1, 3])
        {
            quads.Clear();
            line.Materials = [.. Enumerable.Repeat(new Material("light", "Mobile/Particles/ParticleAdd"), count)];
            LinePainter.Add(quads, line);
            Assert.Equal(4 * Math.Max(1, count), quads.Corners.Length);
        }
    }

    /// <summary>Draws something white that is 8 wide, and tells where its pieces begin and end.</summary>
    private static IEnumerable<float> Draw(Material material, uint ink)
    {
        var quads = new QuadBatch();
        quads.UseMaterial(material);
        quads.AddQuad(Cell.Beam, default, new(8, 0, 0), new(8, 1, 0), new(0, 1, 0), uint.MaxValue, uint.MaxValue);
        foreach (var corner in quads.Corners)
            Assert.Equal(ink, corner.Colour);
        return quads.Corners.ToArray().Select(c => MathF.Round(c.Position.X, 3)).Distinct().Order();
    }
}
