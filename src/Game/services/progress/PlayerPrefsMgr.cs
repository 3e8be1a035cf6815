using Game.Core;

namespace Game.Services;

/// <summary>Numbers that change all the time, and are only written to the settings when flush is called.</summary>
public sealed class PlayerPrefsMgr : CInstance<PlayerPrefsMgr>
{
    /// <summary>For how many seconds the current battle has lasted.</summary>
    public PrefDataInt gametime { get; } = new("gametime");

    /// <summary>A number for the whole game, which nothing counts so far.</summary>
    [ForScripts]
    public PrefDataInt apptime { get; } = new("apptime");

    public sealed class PrefDataInt(string name)
    {
        private readonly string key = "PlayerPrefsMgr_" + name;

        public int value { get; set; } = PlayerPrefsEncrypt.GetInt("PlayerPrefsMgr_" + name);

        /// <summary>Writes the number to the settings.</summary>
        public void flush() => PlayerPrefsEncrypt.SetInt(key, value);
    }
}
