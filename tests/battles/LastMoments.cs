using Engine;
using Game.Battle;
using Game.Ui;
using LocalServer;
using TableTool;
using static Game.Ui.WindowID;

namespace Battles;

/// <summary>
/// A hero who falls around the moment in which his battle is decided. He is never asked to pay for what is decided already, whoever has paid
/// fights on, and whoever has won has won, though he lies there.
/// </summary>
/// <param name="play">Plays steps as a hand would.</param>
public sealed class LastMoments(Campaign campaign, Action<string> play)
{
    /// <summary>Frames before and after the moment in which a battle is decided.</summary>
    public const int Before = 120, After = 30;

    /// <summary>Frames after a fall, which time slows down, in which the hero is asked, if he is.</summary>
    private const int Question = 130;

    private const int Potions = 900;

    /// <summary>Seconds in which a battle ends that nobody can lose any more.</summary>
    private const int Patience = 100;

    private static readonly string[] revivals = ["GoldReBornBtn", "ItemReBornBtn"];

    /// <summary>What is said to the god behind the realm, who wants to teach.</summary>
    private static readonly string[] farewells = ["PopWindow/Button_Sure", "LeaveBtn"];

    private static EntityHero Hero => GameLogic.Self!;

    private static bool IsOver => WindowUI.IsWindowOpened(WindowID_GameOver);

    private static bool IsAsked => WindowUI.IsWindowOpened(WindowID_BattleReborn) || WindowUI.IsWindowOpened(WindowID_XuanZeShiZhuangUI);

    /// <summary>Makes a player to whom all battles are open, and who can pay for many lives.</summary>
    public static void Prepare(LocalServer.Character player, GameServer server)
    {
        Mode.Open(player, server);
        player.Bag.Add(new() { ItemGUID = 1, ItemID = (uint)server.Constant(Tuning.Potion), StackCount = Potions });
    }

    /// <summary>Fights until shortly before the end, and falls in a frame before or after it.</summary>
    /// <returns>What was taken from the hero; null when he has got what is his.</returns>
    public string? Fall(Finale finale, int frame)
    {
        finale.Prepare();
        campaign.Begin(finale.Mode);
        Hero.m_EntityData.Modify_Invincible(true);
        Hero.m_AttackCtrl!.SetCanAttack(false);
        finale.Approach(campaign);
        var fault = FallAround(finale, frame) ?? FightOn(finale);
        campaign.GoHome();
        return fault;
    }

    private static string? FallAround(Finale finale, int fall)
    {
        var last = Math.Max(After, fall + Question);
        for (var frame = -Before; frame <= last && !IsOver && !IsAsked; frame++)
        {
            if (frame >= 0)
                finale.Decide();
            if (frame == fall)
                Fall();
            Singletons.Get<GameLoop>().RunFrame();
        }

        return IsOver && IsAsked ? "is asked behind the result" : null;
    }

    private static void Fall()
    {
        Hero.m_EntityData.Modify_Invincible(false);
        Hero.OnReduceHP(null, -2 * Hero.m_EntityData.MaxHP);
        Hero.m_EntityData.Modify_Invincible(true);
    }

    private string? GetUp(Finale finale)
    {
        if (finale.IsDecided)
            return "is asked to pay, and all is decided";
        play("run 1");
        if (Array.Find(revivals, Campaign.IsOffered) is not { } revival)
            return "can't pay";
        play($"click {revival}\nrun 0.5");
        if (Hero.GetIsDead())
            return "has paid, and lies there";
        play("run 0.5");
        return IsOver && !finale.IsVictory ? "has paid, and a moment later all is over" : null;
    }

    private string? FightOn(Finale finale)
    {
        for (var seconds = 0; !IsOver; seconds++)
        {
            if (seconds > Patience)
                return "is in a battle that never ends";
            if (IsAsked && GetUp(finale) is { } fault)
                return fault;
            finale.Decide();
            play(Array.Find(farewells, Campaign.IsOffered) is { } farewell ? $"click {farewell}\nrun 1" : "bot 1");
        }

        play("run 2");
        if (IsAsked)
            return "is asked over the result";
        var hasWon = WindowUI.GetView(WindowID_GameOver)!.FindDeep("TitleWon")!.ActiveSelf;
        return hasWon || !finale.IsVictory ? null : "has won, and reads that he has lost";
    }
}
