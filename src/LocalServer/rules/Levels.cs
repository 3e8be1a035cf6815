using ClientLogic.Logic;
using Told = ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace LocalServer;

/// <summary>Experience, and what each new level brings.</summary>
internal static class Levels
{
    public static void Earn(Request r, int exp)
    {
        var progress = r.Player.Progress;
        var levels = r.Server.Rules.Character_Level;
        progress.Exp += exp;
        while (progress.Level < levels.GetMaxLevel() && progress.Exp >= levels.GetExp(progress.Level))
        {
            progress.Exp -= levels.GetExp(progress.Level);
            progress.Level++;
            foreach (var reward in levels.GetBeanById(progress.Level)?.Rewards ?? [])
                if (Array.ConvertAll(reward.Split(','), int.Parse) is [var type, var id, var count])
                    r.Bring(type, id, count);
            r.Count(QUEST_HOOK_EVENT.QHE_ON_NEED_LEVEL, progress.Level, isTotal: true);
        }

        Lessons.Grow(r);
        r.Player.Model.Level = (ushort)progress.Level;
        r.Answer(Told.CMD_UPDATE_PLAEYR_EXP, progress.Exp, progress.Level, r.Player.Run.TotalTalentPoint);
    }
}
