using Game.Ui;
using static Game.Services.GameTexts;

namespace Game.Save;

/// <summary>What has begun where the player cannot see it from the middle of the island. It tells of itself once.</summary>
public sealed partial class LocalSave
{
    private const int SeenSeason = 389;
    private const string SeenDefence = "SeenDefence";

    /// <summary>The season that is open for a player whose square stands; null for none.</summary>
    public SeasonEdition? SeasonNow => ShowsSeasons && GetBuildIsOpen(SeasonBuilding) ? SeasonEdition.Now : null;

    /// <summary>The same for the defence, once the attackers are there.</summary>
    public DefenceEdition? DefenceNow => GameConfigValue(NoDefence) != 1 && GetBuildIsOpen(Lookout) && DefenceEdition.Now is { IsOpen: true } defence ? defence : null;

    /// <returns>False when the player has heard everything.</returns>
    private bool TellNews()
    {
        if (SeasonNow is { Phase: SeasonPhase.Played } season && season.Key(RunData).GetCarnivalTime() != CustomData[SeenSeason])
            return CanShow(season.Welcome) && WindowUI.ShowWindow(season.Welcome);
        if (DefenceNow is not { IsFought: true } defence || carnival_lg.FindCarnivalStatus((ushort)defence.Battle) is not { ActiveTime: var begun } || Singletons.Get<SettingsStore>().GetInt(SeenDefence) == (int)begun
            || !CanShow(WindowID.WindowID_BuLuoUI))
            return false;
        Singletons.Get<SettingsStore>().Set(SeenDefence, (int)begun);
        WindowUI.Ask(new()
        {
            title = Text("战斗进行中"), content = Text("瞭望台警报"), sureName = Text("前往"),
            callback = static () => WindowUI.ShowWindow(WindowID.WindowID_BuLuoUI),
        });
        return true;
    }
}
