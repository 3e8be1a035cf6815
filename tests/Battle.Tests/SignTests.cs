/*
 * Gives buffs to idle fighters and compares what can be seen on them with the buffs they have. One
 * test puts each buff that has an effect on a fighter of its own and watches them all side by
 * side; the other tries pairs of the same kind in turn on a single fighter. AddBearer sets the
 * fighters far apart and gives them plenty of health, so that neither contagion nor death disturbs
 * the result.
 */
using Engine;
using Engine.Models;
using Game.Battle;
using TableTool;

namespace Battle.Tests;

/// <summary>What a buff shows on a fighter is there as long as the buff.</summary>
public sealed class SignTests : BattleTest
{
    private const long Plenty = 1_000_000_000;

    /// <summary>What stands closer may pass something on.</summary>
    private const int Apart = 20;

    /// <summary>
    /// How many bearers stand already, from which AddBearer works out the next place.
    /// </summary>
    private int count;

    [Fact]
    public void A_buff_shows_until_it_is_over()
    {
        const int Longest = 60, Haste = 10;
        Ground.AddHero().ChangeWeapon(NoWeapon);
        // ToList matters, because the query adds fighters as it runs, and each further walk
        // through it would add them again. Buffs without an effect get a fighter too, before the
        // filter drops them.
        var bearers = LocalModelManager.Instance.Buff_alone.GetAllBeans()
            .Select(buff => (Buff: buff, Sign: LocalModelManager.Instance.Fx_fx.GetBeanById(buff.FxId)?.Path, Fighter: AddBearer()))
            .Where(static bearer => bearer.Sign is not null).ToList();
        foreach (var (buff, _, fighter) in bearers)
            GameLogic.SendBuff(fighter, GameLogic.Self, buff.BuffID, 1, 0);
        var unseen = new SortedSet<string>();
        // Game time runs ten times as fast, so 60 frames cover about ten seconds of the buffs.
        GameTime.Scale = Haste;
        for (var frame = 0; frame < Longest; frame++)
        {
            foreach (var (buff, sign, fighter) in bearers)
                if (fighter.HaveBuff(buff.BuffID) && !Leftovers.Below(fighter.Transform).Any(part => part.ActiveSelf && part.Name == sign))
                    unseen.Add($"{buff.BuffID} {buff.Notes}");
            Run(1);
        }

        Assert.Empty(unseen);
    }

    [Fact]
    public void A_buff_that_ends_leaves_the_look_of_another_one_of_its_kind()
    {
        Ground.AddHero().ChangeWeapon(NoWeapon);
        var fighter = AddBearer();
        var body = fighter.m_Body!;
        var figure = body.SceneObject.GetComponent<Figure>()!;
        var wrong = new List<string>();
        // Buffs with the same attribute text are of one kind. No frame runs inside these loops, so
        // a buff goes when it is removed and not because its time is up.
        foreach (var kind in LocalModelManager.Instance.Buff_alone.GetAllBeans()
            .Where(static buff => buff is { Attribute.Length: > 0, Time: > 500 }).GroupBy(static buff => buff.Attribute!))
            foreach (var buff in kind)
            {
                Give(buff);
                var look = Look(kind.Key);
                foreach (var other in kind.Where(other => other != buff))
                {
                    Give(other);
                    End(other);
                    // The look was taken while the first buff was alone. After the second has come
                    // and gone it must be exactly the same, overlay, tint and mark.
                    if (Look(kind.Key) != look)
                        wrong.Add($"{buff.BuffID} after {other.BuffID}: {Look(kind.Key)}, not {look}");
                }

                End(buff);
            }

        Assert.Empty(wrong);

        void Give(Buff_alone buff) => GameLogic.SendBuff(fighter, GameLogic.Self, buff.BuffID, 1, 0);
        void End(Buff_alone buff) => GameLogic.SendRemoveBuff(fighter, buff.BuffID);
        (string? Overlay, Color Tint, bool IsMarked) Look(string kind) => (figure.Overlay, figure.Tint, body.GetElement(kind));
    }

    private EntityBase AddBearer()
    {
        // Rows of 20, each 20 units apart: number 23 stands in column 3 of row 1, at (60, 20).
        var fighter = AddIdle(count % 20 * Apart, count / 20 * Apart);
        count++;
        fighter.m_EntityData.MaxHP = fighter.m_EntityData.CurrentHP = Plenty;
        return fighter;
    }
}
