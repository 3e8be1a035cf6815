using System.Numerics;
using Game.Save;
using Game.Services;
using Game.Ui;

namespace Game.Battle;

/// <summary>Whether a battle runs, and how it begins from the chapters.</summary>
public static partial class GameLogic
{
    private const int StartSound = 1000003;

    /// <summary>How the light falls on windows, and on a battle.</summary>
    private static readonly Quaternion uiLight = Angles.ToRotation(new(26, 7, 3)), battleLight = Angles.ToRotation(new(108, -70, -18));

    /// <summary>The hero; null outside of a battle.</summary>
    public static EntityHero? Self => State.Release?.Self;

    public static void SetGameState(EGameState state)
    {
        State.GameState = state;
        if (state == EGameState.Over)
            Release.Game.EndGame();
    }

    public static void SetInGame(bool gaming)
    {
        State.mInGame = gaming;
        SetLight(gaming, is_ui: false);
        if (!gaming)
            LocalSave.Instance.Game_GameLeaveGame();
    }

    public static void SetLight(bool show, bool is_ui)
    {
        GameNode.m_Light.SetActive(show);
        GameNode.m_Light.Transform.LocalRotation = is_ui ? uiLight : battleLight;
    }

    /// <summary>The server has answered: behind the loading screen the battle opens.</summary>
    public static void PlayBattle_Main(bool modifyKey)
    {
        SoundManager.Instance?.PlayUI(StartSound);
        Hold.BattleData.SetMode(GameMode.eLevel, BattleSource.eWorld);
        WindowUI.ShowLoading(() => WindowUI.ShowWindow(WindowID.WindowID_Battle), () =>
        {
            WindowUI.CloseWindow(WindowID.WindowID_VideoPlay);
            Release.Mode.startdrop();
        }, null, BattleLoadProxy.LoadingType.eFirstBattle, 1);
    }
}
