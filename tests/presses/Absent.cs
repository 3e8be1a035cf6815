using Game.Ui;
using static Game.Ui.WindowID;

namespace Presses;

/// <summary>Windows that nobody meets in the game as it ships. All others have to be on somebody's way.</summary>
public static class Absent
{
    private static readonly (string Why, WindowID[] Windows)[] windows =
    [
        ("Their pages are a part of home or of a building.", [WindowID_Char, WindowID_Shop, WindowID_Card, WindowID_EquipStarUp]),
        ("Others have taken their place; scripts still know them.",
            [WindowID_CurrencyEquip, WindowID_CurrencyBattleKey, WindowID_EquipCombine,
                WindowID_EquipCombineUp, WindowID_GemComPanel, WindowID_GoldBuyActive,
                WindowID_RoleInfo2, WindowID_PurchaseOK]),
        ("No row gives what they show: a chest without its window, a skill that is found or drawn by a light, a trader with a single thing.",
            [WindowID_RewardShow, WindowID_ChooseSkill, WindowID_GetSkill, WindowID_EquipBuyInfo]),
        ("The platform that the game ships for has no such service.",
            [WindowID_BindAccountUI, WindowID_SNS, WindowID_GameJudgeUI, WindowID_Rate, WindowID_Report, WindowID_SuperVipUI]),
        ("This server never says so: it is always open, fits its game, and knows one character for each account.",
            [WindowID_ServerAssert, WindowID_ForceUpdate, WindowID_Update, WindowID_SelectplayerUI, WindowID_ChangeAccount]),
        ("The film before the log-in and the screen of the start have taken their place.", [WindowID_VideoPlay, WindowID_Loading]),
        ("They are for those who make the game.", [WindowID_SettingDebug, WindowID_TestNotice]),
    ];

    public static readonly HashSet<WindowID> All = [.. windows.SelectMany(static reason => reason.Windows)];
}
