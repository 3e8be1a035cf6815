using Game.Ui;
using static Game.Save.LocalSave;

namespace Game.Battle;

/// <summary>What activities pay. The server does it, once; the client tells what was won, and shows it at the end.</summary>
public static class Activities
{
    private const int GreatFind = 2;

    /// <summary>The prize of a layer.</summary>
    /// <param name="find">What a treasure chest held: 1 or 2 of its finds, 0 for neither.</param>
    public static IEnumerable<RewardData> Prize(LocalModelManager tables, Stage_Level_activity activity, int layer, int find)
    {
        if (activity.GetMode() != GameMode.eChest1)
            return layer > 0 && activity.Reward is [var type, var id, var count, ..]
                ? [new DropSaveOneData(type, id, count, count, 0).Reward(count)]
                : [];
        if (find <= 0)
            return [];
        var finds = tables.Stage_Level_activitylevel.GetBeanById(Stage_Level_activitylevelModel.GetID(activity, layer))?.Args;
        if (!int.TryParse(finds?.ElementAtOrDefault(find - 1), out var drop))
            return [];
        return tables.Drop_Drop.GetBeanById(drop)?.All.Select(static entry => entry.Reward(entry.min)) ?? [];
    }

    /// <summary>What a whole try pays, and the great finds of chests without a number: nobody knows how often they come.</summary>
    public static List<RewardData> Prizes(LocalModelManager tables, Stage_Level_activity activity)
    {
        var hasNumbers = activity.GetMode() != GameMode.eChest1;
        var layers = Enumerable.Range(0, tables.Stage_Level_activitylevel.GetMaxLayer(activity.ID) + 1);
        var prizes = layers.SelectMany(layer => Prize(tables, activity, layer, GreatFind));
        return
        [
            .. prizes.GroupBy(static prize => (prize.type, prize.id), (kind, same) =>
                new RewardData(kind.type, kind.id, hasNumbers ? same.Sum(static prize => prize.count) : 0)),
        ];
    }

    /// <summary>A layer of the activity is done.</summary>
    public static void Pass(int layer, int find = 0)
    {
        if (GameLogic.Hold.BattleData.ActiveData is not { } activity)
            return;
        Instance.base_lg.Game_GetRewardItem(activity.ID, layer, find);
        foreach (var reward in Prize(LocalModelManager.Instance, activity, layer, find))
            Instance.BattleIn?.AddReward(reward);
    }

    /// <summary>Ends the battle. A challenge pays when it is won, and the next one opens.</summary>
    public static void End(bool win)
    {
        var battle = GameLogic.Hold.BattleData;
        // Clocks may run on while a fallen hero lies there, or while the result is shown. A match asks for the score only.
        if (WindowUI.IsWindowOpened(WindowID.WindowID_GameOver)
            || (win && GameLogic.Self?.GetIsDead() == true && !battle.isEnterSourceMatch()))
            return;
        battle.SetWin(win);
        if (win && battle.mEnterSource == BattleSource.eActivity && battle.ActiveData is { IsChallenge: true } challenge)
        {
            Pass(challenge.MaxLayer);
            if (challenge.ID == Instance.Challenge_GetID())
                Instance.ChallengeSucceed();
        }

        WindowUI.ShowWindow(WindowID.WindowID_GameOver);
    }
}
