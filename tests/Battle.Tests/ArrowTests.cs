using System.Numerics;
using Engine;
using Engine.Ui;

namespace Battle.Tests;

/// <summary>The small arrows that point to monsters beyond the screen.</summary>
public sealed class ArrowTests : BattleTest
{
    [Theory]
    [InlineData(30, 0)]
    [InlineData(-30, 0)]
    [InlineData(0, 30)]
    [InlineData(-25, -30)]
    public void An_arrow_lies_at_the_edge_on_the_side_of_its_monster_and_points_outwards(float x, float z)
    {
        var hero = Ground.AddHero();
        var monster = Ground.Add(3001, 3, 3)!;
        monster.SetPosition(hero.position + new Vector3(x, 0, z));
        Run(1);
        var arrow = (RectTransform)monster.arrow!.Transform;
        var half = Singletons.Get<UiScreen>().Size / 2;
        var position = arrow.AnchoredPosition;
        Assert.True(monster.arrow.ActiveSelf);
        Assert.True(MathF.Abs(half.X - MathF.Abs(position.X)) < 0.1f || MathF.Abs(half.Y - 2 - MathF.Abs(position.Y)) < 0.1f,
            $"{position} of {half}");
        var direction = Vector3.Transform(Vector3.UnitY, arrow.LocalRotation);
        Assert.Equal(1, Vector2.Dot(Vector2.Normalize(position), new(direction.X, direction.Y)), 0.001f);
        monster.SetPosition(hero.position + new Vector3(1, 0, 1));
        Run(1);
        Assert.False(monster.arrow.ActiveSelf);
    }
}
