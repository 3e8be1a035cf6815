using Game.Core;

namespace Game.Services;

/// <summary>Numbers that are counted all the time and stored now and then.</summary>
public sealed class PlayerPrefsMgr : CInstance<PlayerPrefsMgr>
{
    /// <summary>Seconds that the current battle lasts.</summary>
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
