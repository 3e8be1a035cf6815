using Game.App;

namespace Game.Ui;

/// <summary>Notifications that several windows send.</summary>
public static class CommonNews
{
    /// <summary>The buildings that are announced when they are ready, since they open a new feature.</summary>
    private static readonly int[] announcedBuildings =
        [Building.Lookout, Building.HuntingGround, Building.HeroTower, Building.Workshop, Building.Realm, Building.SeasonSquare];

    /// <summary>Goes to the home screen and closes the windows over it, to make room for another feature.</summary>
    public static void ShowHomeScreen()
    {
        const int tribePage = 0;
        Notice.Send(NotifyConst.MainUI.MainUI_TouchPage, tribePage);
        Notice.Send(NotifyConst.Windows.MakeRoom);
    }

    /// <summary>Closes all windows that belong to a character, when the player leaves it.</summary>
    public static void CloseCharacterWindows()
    {
        Notice.Send(NotifyConst.Windows.CharacterGone);
        CloseHuntQuestion();
    }

    /// <summary>Closes the question that leads to the hunting grounds.</summary>
    public static void CloseHuntQuestion()
    {
        if (PopWindowProxy.Arguments is { GoToShouLie: true })
            Notice.Send(NotifyConst.Windows.QuestionGone);
    }

    /// <summary>Opens the window that explains a currency.</summary>
    public static void ExplainCurrency(int currency) => Notice.Send(NotifyConst.Windows.CurrencyInfo, currency);

    /// <summary>Announces a building that is ready, if it opens a new feature.</summary>
    public static void AnnounceReady(int building)
    {
        if (announcedBuildings.Contains(building))
            Notice.Send(NotifyConst.Windows.BuildingReady, building);
    }
}
