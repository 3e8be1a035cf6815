using ClientLogic.Logic;
using Result = ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace LocalServer;

/// <summary>Experience, and what each new level brings.</summary>
internal static class Levels
{
    public static void AddExperience(Request request, int exp)
    {
        var progress = request.Player.Progress;
        var levels = request.Server.Rules.Character_Level;
        progress.Exp += exp;
        while (progress.Level < levels.GetMaxLevel() && progress.Exp >= levels.GetExp(progress.Level))
        {
            progress.Exp -= levels.GetExp(progress.Level);
            progress.Level++;
            foreach (var reward in levels.GetBeanById(progress.Level)?.Rewards ?? [])
                if (Array.ConvertAll(reward.Split(','), int.Parse) is [var type, var id, var count])
                    request.Give([new(type, id, count)], Rewards.KeptSecret);
            Letters.SendCodes(request);
            request.Count(QUEST_HOOK_EVENT.QHE_ON_NEED_LEVEL, progress.Level, isTotal: true);
        }

        Lessons.EndOutgrown(request);
        request.Player.Model.Level = (ushort)progress.Level;
        request.Answer(Result.CMD_UPDATE_PLAEYR_EXP, progress.Exp, progress.Level, request.Player.Run.TotalTalentPoint);
    }
}
