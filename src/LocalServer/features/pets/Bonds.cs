using ClientLogic.Data;
using ClientLogic.NetPacket;
using Game.Save;
using TableTool;
using static ClientLogic.GameCommon.BABY_OPTION;
using Command = ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;
using Result = ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace LocalServer;

/// <summary>
/// The bonds between pets, and their soul skills. A bond is complete when all its pets have learned enough. It pays soul lights, which
/// raise soul skills.
/// </summary>
internal static class Bonds
{
    /// <summary>The state of a bond that is neither complete nor claimed.</summary>
    private const byte Open = 0;

    public static void Register(HandlerTable on)
    {
        on.Command(Command.CMD_BABY_ACHIEVE_GET_REWARD, ClaimBond);
        on.Command(BABY_OPTION_BABY_SOUL_SKILL_LOCK, UnlockSoul);
        on.Command(BABY_OPTION_BABY_LEVEL_SKILL, RaiseSoul);
        on.Command(BABY_OPTION_BABY_RESET_SKILL, ResetSoul);
    }

    /// <summary>
    /// Gives the food that the pets have dug up during a run. The upper half of the result is the currency, the lower half the amount.
    /// </summary>
    public static long DigUpFood(Request request)
    {
        var foodCount = SoulsOf(request).HomeBonusOf(PetSouls.Digging);
        if (foodCount > 0)
            request.Credit(Currency.PetFood, foodCount);
        return ((long)Currency.PetFood << 32) + foodCount;
    }

    /// <summary>Completes the bonds whose pets have learned enough.</summary>
    /// <param name="session">The player's session, which gets news of completed bonds; null when the player is offline.</param>
    public static void CompleteBonds(GameServer server, Character player, Session? session = null)
    {
        var bonds = player.Run.BabyData.BabyAchHotSpotBox.HotSpotList;
        var souls = new PetSouls(server.Rules, player.Run.BabyData);
        foreach (var row in server.Rules.BabyAchieve.GetAllBeans())
        {
            if (souls.FindBond(row.ID) is null)
                bonds.Add(new FestivalHotSpotEx { HotSpotID = (ushort)row.ID, State = Open });
            if (souls.FindBond(row.ID) is not { State: Open } bond)
                continue;
            var allHaveLearned = PetSouls.Members(row).All(member => Pets.Find(player, member.Pet)?.Star >= member.Ability);
            if (!allHaveLearned)
                continue;
            bond.State = PetSouls.Complete;
            if (session is not null)
                SendBond(session, bond);
        }
    }

    private static void ClaimBond(Request request)
    {
        var id = request.Argument(0, max: ushort.MaxValue - 1);
        if (SoulsOf(request).FindBond(id) is not { } bond || request.Server.Rules.BabyAchieve.GetBeanById(id) is not { } row)
            throw new Refusal(RefusalCode.Closed, $"there is no bond {id}");
        if (bond.State != PetSouls.Complete)
            throw new Refusal(bond.State == PetSouls.Claimed ? RefusalCode.Taken : RefusalCode.NotDone,
                $"bond {id} stands at {bond.State}");
        bond.State = PetSouls.Claimed;
        SendBond(request.Session, bond);
        request.GiveWithMessage(Rewards.Read(row.RewardList));
        request.Answer(Result.CMD_BABY_ACHIEVE_GET_REWARD, id);
    }

    private static void UnlockSoul(Request request)
    {
        var row = ReadSoulSkill(request);
        var souls = SoulsOf(request);
        if (souls.FindSoul(row.ID) is not null)
            throw new Refusal(RefusalCode.Taken, $"soul skill {row.ID} is unlocked");
        if (!row.IsOpen || !souls.CanOpen(row))
            throw new Refusal(RefusalCode.Closed, $"soul skill {row.ID} cannot be unlocked yet");
        request.Pay(row.LockConsumeSet.Costs());
        request.Player.Run.BabyData.BabySoulSkillList.Add(new BabySoulSkillInfo { SkillID = (ushort)row.ID, Level = 0 });
        request.AnswerValues(BABY_OPTION_BABY_SOUL_SKILL_LOCK, row.ID, 0, 0);
    }

    private static void RaiseSoul(Request request)
    {
        var row = ReadSoulSkill(request);
        var souls = SoulsOf(request);
        if (!souls.CanRaise(row) || souls.FindSoul(row.ID) is not { } soul)
            throw new Refusal(RefusalCode.Highest, $"soul skill {row.ID} cannot be raised");
        request.Pay(Currency.SoulLights, 1);
        soul.Exp++;
        if (soul.Exp >= PetSouls.LevelPrice(row, soul.Level + 1))
        {
            soul.Level++;
            soul.Exp = 0;
        }

        request.AnswerValues(BABY_OPTION_BABY_LEVEL_SKILL, row.ID, soul.Level, soul.Exp);
    }

    private static void ResetSoul(Request request)
    {
        var row = ReadSoulSkill(request);
        if (!row.IsReset || SoulsOf(request).FindSoul(row.ID) is not { Level: > 0 and < ushort.MaxValue } soul)
            throw new Refusal(RefusalCode.NotDone, $"soul skill {row.ID} has nothing to give back");
        request.Pay(row.ResetConsumeSet.Costs());
        request.Credit(Currency.SoulLights, soul.Exp + Enumerable.Range(1, soul.Level).Sum(level => PetSouls.LevelPrice(row, level)));
        soul.Level = 0;
        soul.Exp = 0;
        request.AnswerValues(BABY_OPTION_BABY_RESET_SKILL, row.ID, 0, 0);
    }

    private static PetSouls SoulsOf(Request request) => new(request.Server.Rules, request.Player.Run.BabyData);

    /// <summary>The row of the soul skill that a request names; it is refused when there is none.</summary>
    private static BabySoul ReadSoulSkill(Request request) =>
        request.Server.Rules.BabySoul.GetBeanById(request.Argument(1, max: ushort.MaxValue - 1))
            ?? throw new Refusal(RefusalCode.Closed, $"there is no soul skill {request.RawArgument(1)}");

    private static void SendBond(Session session, FestivalHotSpotEx bond) =>
        session.SendPacket<PDHotSpotUpdateEx>(GAME_PACKET_LIST.PE_HOT_SPOT_UPDATEEX_SC, answer =>
        {
            answer.HotSpotType = 0;
            answer.HotSpot.CopyFrom(bond);
        });
}
