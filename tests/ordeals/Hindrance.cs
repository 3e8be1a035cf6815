using Engine;
using Game.Battle;
using TableTool;

namespace Ordeals;

/// <summary>Something that keeps a fighter from its way for a moment.</summary>
/// <param name="Lift">Ends it, should it last for ever.</param>
public sealed record Hindrance(string Name, Action<EntityBase> Begin, Func<EntityBase, bool> IsOn, Action<EntityBase> Lift)
{
    private const int Walker = 3001, Frog = 5104;
    private const float FrogSeconds = 2, Push = 1;

    /// <summary>A push, another body, and each buff of the tables that holds, stuns, frightens or confuses.</summary>
    public static List<Hindrance> FindAll()
    {
        List<Hindrance> all =
        [
            new("pushed", static fighter => fighter.SetHitted(new() { backtatio = Push }, force: true),
                static fighter => fighter.State == EntityState.Hitted, static _ => { }),
            new("changed", static fighter => fighter.EntityChangeBody(Frog, autoResetBodyTime: FrogSeconds),
                static fighter => fighter.IsChargeBody(), static fighter => fighter.ResetToDefauleBody()),
        ];
        var ground = SparringGround.Open(1);
        ground.AddHero().ChangeWeapon(0);
        foreach (var row in LocalModelManager.Instance.Buff_alone.GetAllBeans())
        {
            var fighter = ground.Add(Walker, 0, 4)!;
            ((EntityCallBase)fighter).GetAI()?.DeInit();
            var speed = fighter.m_EntityData.GetSpeed();
            Give(fighter, row.BuffID);
            Singletons.Get<GameLoop>().RunFrame();
            if (!fighter.GetIsDead()
                && (!fighter.IsFreeToWalk || !fighter.IsAttackAllowed || fighter.m_EntityData.GetIsFear()
                    || fighter.m_EntityData.GetIsDisorder() || fighter.m_EntityData.GetSpeed() < speed / 10))
                all.Add(new($"buff {row.BuffID}", fighter => Give(fighter, row.BuffID),
                    fighter => fighter.HaveBuff(row.BuffID), fighter => GameLogic.SendRemoveBuff(fighter, row.BuffID)));
            fighter.DeInit();
        }

        ground.Close();
        Singletons.Get<GameLoop>().RunFrame();
        return all;
    }

    private static void Give(EntityBase fighter, [IdOf("Buff_alone")] int buff) => GameLogic.SendBuff(fighter, GameLogic.Self, buff, 1, 0);
}
