namespace ClientLogic.Logic;

/// <summary>What the web service learns of a player: that they have come, and their level.</summary>
public sealed partial class BaseLogic
{
    private bool m_AccountLogin;

    /// <summary>The account window has reported this login itself.</summary>
    public void SetAccountLogin(bool is_login) => m_AccountLogin = is_login;

    public void LoginReport() => throw new NotImplementedException(); // SOON

    public void OnLevelUp(int new_level, long char_guid = -1, string char_name = "")
    {
        // SOON
    }
}
