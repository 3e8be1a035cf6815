using System.Text.RegularExpressions;
using ClientLogic.GameCommon;
using ClientLogic.NetPacket;
using Engine.Ui;
using Game.Save;
using Game.Ui;
using LocalServer;
using Presses;

namespace Far;

/// <summary>
/// Looks for presses with which something changes hands. Then it does the same once more, but something happens before the last press. For the
/// same words the player pays and gets the same all the same, or he reads why not.
/// </summary>
/// <param name="game">It was kept, with a player who has a name.</param>
public sealed partial class DealTrial(FarGame game, ulong seed)
{
    private const int MostPresses = 10;

    /// <summary>Frames after which the game has noticed that time has passed: for some news it asks only every ten seconds.</summary>
    private const int Notice = 11 * 60;

    private readonly Luck luck = new(seed);
    private readonly Curiosity curiosity = new(seed);

    /// <summary>How many deals he has made.</summary>
    public int Deals { get; private set; }

    /// <summary>One more try from the kept game on.</summary>
    /// <returns>What was wrong, and behind a tab what has led there.</returns>
    public List<string> Try(Beginning beginning)
    {
        var customer = Arrive(beginning);
        List<string> steps = [];
        Deal? deal = null;
        while (steps.Count < MostPresses && deal is not { IsNone: false } && Choose() is { } control)
        {
            steps.Add(Presser.NameOf(control));
            deal = customer.Agree(control);
        }

        List<string> faults = [];
        if (deal is not { IsNone: false } || customer.Deeds.Count == 0)
            return faults;
        Deals++;
        List<Deed> deeds = [.. customer.Deeds];
        // What a draw brings cannot be read before.
        if (deal.HasUnreadAmount && Repeat(beginning, deeds, new("other luck"), luck: 2) is { } draw && draw.ToString() == deal.ToString())
            Note("he gets another amount than he has read", $"{deal}");
        foreach (var trouble in DrawTroubles())
            if (Repeat(beginning, deeds, trouble) is { } other && deal.FindFault(other) is { } fault)
                Note(fault, $"{trouble.Name}: {other}, and without that {deal}");
        return faults;

        void Note(string fault, string what) =>
            faults.Add($"{Details().Replace(steps[^1], "")}: {fault}\t{what}: {beginning} > {string.Join(" > ", steps)}");
    }

    private Customer Arrive(Beginning beginning, ulong luck = 1)
    {
        game.ComeHome();
        return new(game, beginning) { Luck = luck };
    }

    /// <summary>A question is answered with yes, mostly, and a window left only when there is nothing else to press in it.</summary>
    private Control? Choose()
    {
        const int AnswersPerNo = 5;
        var controls = HastyPlayer.FindHomeControls();
        var yes = Presser.Front == WindowID.WindowID_Main ? null : controls.Find(static control => Agrees().IsMatch(control.SceneObject.Name));
        if (yes is not null && luck.Draw(AnswersPerNo) > 0)
            return yes;
        return curiosity.Choose(controls.Where(static control => !Leaves().IsMatch(control.SceneObject.Name))) ?? curiosity.Choose(controls);
    }

    /// <summary>Does the same once more. Null if there is nothing to agree to any more.</summary>
    private Deal? Repeat(Beginning beginning, List<Deed> deeds, Trouble trouble, ulong luck = 1)
    {
        const int Haste = 10;
        var customer = Arrive(beginning, luck);
        game.Line.Delay = trouble.Delay;
        customer.Repeat(deeds[..^1], trouble.Delay > 0 ? Haste : HastyPlayer.Settle);
        if (trouble.Happen is not null)
        {
            trouble.Happen();
            FarGame.Run(HastyPlayer.Settle);
        }

        // A question may come only with an answer.
        for (var frames = HastyPlayer.Settle + (int)(2 * 60 * trouble.Delay); frames > 0; frames--)
        {
            if (deeds[^1].IsInFront && HastyPlayer.FindFree(deeds[^1], patience: 0) is { } control)
                return customer.Agree(control);
            FarGame.Run(1);
        }

        return null;
    }

    private IEnumerable<Trouble> DrawTroubles()
    {
        const int MostDays = 40, MostKeys = 150, Fortune = 1_000_000;
        yield return new("late answers") { Delay = luck.DrawDelay() };
        yield return new("midnight", () => Skip(game.Now.Date.AddDays(1) - game.Now - TimeSpan.FromSeconds(1)));
        var days = 1 + luck.Draw(MostDays);
        yield return new($"{days} days", () => Skip(TimeSpan.FromDays(days)));
        var keys = luck.Draw(MostKeys);
        yield return new($"{keys} keys are spent", () => LocalSave.Instance.base_lg.UpdateMoney(Currency.Stamina, -keys));
        var amount = luck.Draw(2) * Fortune;
        yield return new($"he has {amount} of all money", () => FillPurse(amount));
    }

    private void Skip(TimeSpan time)
    {
        ((FrameClock)game.Server.Clock).SkippedTime += time;
        FarGame.Run(Notice);
    }

    /// <summary>As when he has spent all, or has got a lot, by presses that are answered only now.</summary>
    private void FillPurse(int amount)
    {
        var session = game.Server.Players.Values.Single();
        foreach (var currency in Deal.Money)
        {
            session.Character!.Purse.SetAmount(currency, amount);
            session.SendResult(PDWorldClientToClientSC.CMD_DEFINE.CMD_UPDATE_MONEY, currency, amount, 0);
        }
    }

    [GeneratedRegex("Sure|Yes|True")]
    private static partial Regex Agrees();

    [GeneratedRegex("Close|Mask|Shadow|Refuse")]
    private static partial Regex Leaves();

    /// <summary>What stands on a button, and its number in a list.</summary>
    [GeneratedRegex(@" '.*|\d+")]
    private static partial Regex Details();

    /// <summary>What happens before he agrees.</summary>
    /// <param name="Happen">Happens while the question stands.</param>
    private sealed record Trouble(string Name, Action? Happen = null)
    {
        /// <summary>How many seconds each answer takes.</summary>
        public double Delay { get; init; }
    }
}
