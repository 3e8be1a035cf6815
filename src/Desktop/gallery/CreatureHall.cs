using Engine;
using Game.Battle;

namespace Desktop.Gallery;

/// <summary>Creatures that fight a hero who never falls: how they move, warn and strike.</summary>
/// <param name="firstDigits">The first digits of their numbers: 3 for 3000 to 3999.</param>
public sealed class CreatureHall(string name, params int[] firstDigits) : FightHall
{
    public override string Name => name;

    public override IEnumerable<string> Paths => Family<AIBase>.Names.Where(script => firstDigits.Contains(NumberOf(script) / 1000));

    /// <summary>Long enough for each of its attacks.</summary>
    public override IReadOnlyList<int> PictureFrames => [.. Enumerable.Range(1, 12).Select(static i => i * 70)];

    protected override void Begin(string path, SparringGround ground, SceneObject stand)
    {
        var creatureId = NumberOf(path);
        Caption.Add(stand, $"{creatureId}", new(0.5f, 0.01f), fontSize: 80);
        var hero = ground.AddHero(x: 0, z: -3);
        hero.ChangeWeapon(0);
        hero.m_EntityData.attribute.Excute("HPMax + 1000000000");
        ground.Add(creatureId, x: 0, z: 3.4f);
    }

    private static int NumberOf(string script) => int.TryParse(script.AsSpan("AI".Length), out var number) ? number : 0;
}
