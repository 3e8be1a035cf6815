namespace Sdk;

/// <summary>The host's own keyboard: a small window over the game in which a text is typed.</summary>
public sealed partial class ImeSdk
{
    public const string CLASS_NAME = "com.example.androidnative.androidnativepopup";
}
