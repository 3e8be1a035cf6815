using System.Numerics;
using Engine;
using Game.Battle;
using TableTool;

namespace Ordeals;

/// <summary>
/// A monster that is kept from its way, in each step of its plan. Afterwards it does again what it does in a fight in which nobody
/// hinders it: it walks, it attacks, and its plan goes on.
/// </summary>
public sealed class Ordeal([IdOf("Character_Char")] int monster)
{
    private const int Second = 60, Stays = 5 * Second, Watched = 40 * Second, Held = 2 * Second;
    private const long Plenty = 1_000_000_000;
    private const float Step = 0.002f;

    /// <summary>What it does less often than this has no time by which it should have come again.</summary>
    private const int Rare = 12 * Second;

    /// <summary>So many times as long as without a hindrance it may take, and at least so long.</summary>
    private const int Patience = 3, Least = 120 * Second;

    /// <summary>Without a new step for so long it has shown them all.</summary>
    private const int LongestWithoutNews = 15 * Second;

    /// <summary>Where the hero stands, one after the other: whoever has reached him must go on.</summary>
    private static readonly Vector3[] places = [new(0, 0, -4), new(3, 0, 3), new(-4, 0, -2), new(0, 0, 5), new(4, 0, -5), new(-3, 0, 4)];

    /// <summary>How many frames a step has run when it is hindered; the later ones are only for long steps.</summary>
    private static readonly int[] moments = [1, 25, 70];

    private static readonly string[] deeds = ["walks", "attacks", "goes on with its plan"];

    private readonly int[] seen = new int[deeds.Length], longest = new int[deeds.Length];

    private SparringGround ground = null!;
    private EntityHero hero = null!;
    private EntityBase? fighter;
    private Vector3 place;
    private string step = "";
    private int frame, began, stepBegan;
    private uint lastShot;
    private bool wasAttacking;

    /// <summary>All monsters and bosses that have a plan.</summary>
    public static IEnumerable<int> Monsters() => LocalModelManager.Instance.Character_Char.GetAllBeans()
        .Where(static row => (EntityType)row.TypeID is EntityType.Soldier or EntityType.Boss).Select(static row => row.CharID);

    /// <summary>What it no longer did, a line for each step in which it was hindered.</summary>
    /// <param name="steps">So many of them at most.</param>
    public IEnumerable<string> Undergo(IEnumerable<Hindrance> hindrances, int steps = int.MaxValue)
    {
        // What it never does is not missed, however often the hero falls and the fight begins anew.
        Begin();
        while (frame < Watched)
            Pass();
        End();
        for (var deed = 0; deed < deeds.Length; deed++)
            longest[deed] = Math.Max(longest[deed], frame - seen[deed]);
        var usual = longest.ToArray();
        return hindrances.SelectMany(hindrance => Undergo(hindrance, usual, steps));
    }

    private IEnumerable<string> Undergo(Hindrance hindrance, int[] usual, int steps)
    {
        var tried = new HashSet<(string, int)>();
        Begin();
        for (var news = frame; frame - news < LongestWithoutNews && tried.Count < steps;)
        {
            Pass();
            if (fighter is null || step == "" || !moments.Contains(frame - stepBegan) || !tried.Add((step, frame - stepBegan)))
                continue;
            var at = $"{hindrance.Name} at frame {frame - stepBegan} of{step}";
            news = frame;
            if (!Hinder(hindrance))
                // It does not mind.
                break;
            if (Missing(usual) is not { } missing)
            {
                news = frame;
                continue;
            }

            yield return $"{at}: it no longer {missing}";
            End();
            Begin();
            news = frame;
        }

        End();
    }

    private bool Hinder(Hindrance hindrance)
    {
        var who = fighter!;
        hindrance.Begin(who);
        Pass();
        var works = fighter == who && hindrance.IsOn(who);
        for (var i = 0; i < Held && fighter == who && hindrance.IsOn(who); i++)
            Pass();
        if (fighter == who && hindrance.IsOn(who))
            hindrance.Lift(who);
        return works || fighter != who;
    }

    /// <summary>What it does not do again in time.</summary>
    private string? Missing(int[] usual)
    {
        var who = fighter;
        var from = frame;
        while (fighter == who)
        {
            var missing = false;
            for (var deed = 0; deed < deeds.Length; deed++)
            {
                if (usual[deed] > Rare || seen[deed] > from)
                    continue;
                missing = true;
                if (frame - from > Math.Max(Least, Patience * usual[deed]))
                    return deeds[deed];
            }

            if (!missing)
                return null;
            Pass();
        }

        return null;
    }

    private void Begin()
    {
        ground = SparringGround.Open(monster);
        hero = ground.AddHero(0, -4);
        hero.ChangeWeapon(0);
        hero.m_AttackCtrl!.SetCanAttack(false);
        hero.m_EntityData.MaxHP = Plenty;
        hero.OnHitted += (_, change, _) => Note(1, change < 0);
        began = frame;
        stepBegan = frame;
        lastShot = 0;
        step = "";
        fighter = null;
    }

    private void End()
    {
        ground.Close();
        Singletons.Get<GameLoop>().RunFrame();
    }

    /// <summary>One frame; notes what it does.</summary>
    private void Pass()
    {
        hero.m_EntityData.CurrentHP = Plenty;
        if ((frame - began) % Stays == 0)
            hero.SetPosition(places[(frame - began) / Stays % places.Length]);
        if (!fighter.Exists() || fighter.GetIsDead())
            Renew();
        fighter?.m_EntityData.CurrentHP = Plenty;
        Singletons.Get<GameLoop>().RunFrame();
        frame++;
        if (hero.GetIsDead())
        {
            // Some kill at one blow.
            End();
            Begin();
            return;
        }

        if (!fighter.Exists() || fighter.GetIsDead())
        {
            // Some burst, and that is their attack.
            fighter = null;
            return;
        }

        Note(0, (fighter.position - place).LengthSquared() > Step * Step);
        place = fighter.position;
        var isAttacking = fighter.m_AttackCtrl?.GetAttacking() == true;
        Note(1, (isAttacking && !wasAttacking) || HasShot());
        wasAttacking = isAttacking;
        var now = (fighter as EntityCallBase)?.GetAI() is { } script ? Plan.Read(script) : "";
        Note(2, now != step);
        if (now != step)
        {
            step = now;
            stepBegan = frame;
        }
    }

    private void Renew()
    {
        fighter = ground.Add(monster, 0, 4);
        if (fighter is null)
            return;
        fighter.m_EntityData.MaxHP = Plenty;
        place = fighter.position;
    }

    private bool HasShot()
    {
        var latest = lastShot;
        foreach (var runningObject in GameLogic.Release.Bullet.Running)
            if (runningObject is BulletBase bullet && bullet.m_Entity == fighter && bullet.ObjID > latest)
                latest = bullet.ObjID;
        var has = latest > lastShot;
        lastShot = latest;
        return has;
    }

    private void Note(int deed, bool done)
    {
        if (!done)
            return;
        longest[deed] = Math.Max(longest[deed], frame - seen[deed]);
        seen[deed] = frame;
    }
}
