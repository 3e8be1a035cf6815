namespace Game.Save;

/// <summary>The account of the player, and his revivals.</summary>
public sealed partial class LocalSave
{
    /// <summary>Set while the player changes his name and pays with an item.</summary>
    public bool IsUseConsumeItem;

    /// <summary>Whether the player has given the hero a name.</summary>
    public bool IsNamed => CustomData[PlayerSlot.HasName] != 0;

    /// <summary>Whether the hero is still called like the account: the home screen asks for his name.</summary>
    public bool NeedsName => !IsNamed && CharName == Singletons.Get<SettingsStore>().GetString("Account_UserName");

    public string GetUserID() => userInfo.UserID_Temp is { Length: > 0 } id ? id : userInfo.UserID;

    public string GetUserName() => userInfo.UserName_Temp is { Length: > 0 } name ? name : userInfo.UserName;

    public void SetUserName(string name)
    {
        userInfo.UserName = name;
        userInfo.Refresh();
    }

    /// <summary>The id by which reports name the player: its low 40 bits, after a 0.</summary>
    public string GetServerUserIDSub() => $"0{userInfo.ServerUserID & 0xFF_FFFF_FFFF}";

    public void UserInfo_SetRebornCount(int count)
    {
        userInfo.reborncount = count;
        userInfo.Refresh();
    }

    public void Modify_RebornCount(int value) => UserInfo_SetRebornCount(userInfo.reborncount + value);
}
