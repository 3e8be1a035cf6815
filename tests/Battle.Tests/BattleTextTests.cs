using Engine;
using Engine.Ui;
using Game.Battle;
using Game.Services;

namespace Battle.Tests;

/// <summary>Nothing that is written in a battle lies over anything else for longer than a blink.</summary>
public sealed class BattleTextTests : BattleTest
{
    /// <summary>What lies over each other by less than this can be read.</summary>
    private const float Touch = 6;

    private const float LeastAlpha = 0.5f;

    /// <summary>A text may cross another one for so many frames.</summary>
    private const int Blink = 12;

    private readonly Dictionary<(Label, Label), int> framesOver = [];

    [Theory]
    [InlineData(0, 0)]
    [InlineData(-4.5f, 8)]
    [InlineData(4.5f, 8)]
    [InlineData(-4.5f, -8)]
    [InlineData(4.5f, -8)]
    public void What_is_written_in_a_battle_lies_apart(float x, float z)
    {
        var hero = Ground.AddHero(x, z);
        hero.ChangeWeapon(NoWeapon);
        hero.m_EntityData.ExcuteAttributes("HPMax + 1000000");
        var foes = new[] { AddIdle(x * 0.8f, z - 1), AddIdle(x, z + 1), AddIdle(x * 0.6f, z + 0.5f) };
        foreach (var foe in foes)
            foe.m_EntityData.ExcuteAttributes("HPMax + 1000000");
        TipsManager.Instance.Show("Second Breakfast", "You begin each room with a bite", atOnce: false);
        var faults = new SortedSet<string>();
        for (var frame = 0; frame < 240; frame++)
        {
            if (frame % 10 == 0)
                GameLogic.SendHit_Skill(foes[frame / 10 % foes.Length], hero, -100 - frame);
            if (frame % 40 == 5)
                GameLogic.SendHit_Skill(hero, foes[0], -100);
            if (frame == 30)
                foes[1].ShowTipsByHpChnager("Can't freeze!");
            if (frame is 60 or 70)
                TipsUIManager.Instance.Show($"Attack +{frame}");
            Run(1);
            AddOverlaps(faults);
        }

        Assert.Empty(faults);
    }

    private void AddOverlaps(SortedSet<string> faults)
    {
        var labels = Singletons.Get<Scene>().Objects.Where(static node => node.ActiveInHierarchy)
            .Select(static node => node.GetComponent<Label>()).OfType<Label>().Where(static label => AlphaOf(label) > LeastAlpha).ToList();
        foreach (var (index, label) in labels.Index())
            foreach (var other in labels.Skip(index + 1))
            {
                var common = label.WordsOnScreen.Intersect(other.WordsOnScreen);
                if (common.IsEmpty || Math.Min(common.Width, common.Height) < Touch)
                    framesOver.Remove((label, other));
                else if ((framesOver[(label, other)] = framesOver.GetValueOrDefault((label, other)) + 1) > Blink)
                    faults.Add($"'{label.Text}' and '{other.Text}'");
            }
    }

    private static float AlphaOf(Label label)
    {
        var alpha = label.Color.A;
        for (var node = label.Transform; node is not null; node = node.Parent!)
            alpha *= node.SceneObject.GetComponent<CanvasGroup>()?.Alpha ?? 1;
        return alpha;
    }
}
