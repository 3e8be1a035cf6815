using System.Security.Cryptography;
using System.Text;
using Game.App;

namespace Com.Res;

/// <summary>
/// Checks that an update comes from the game's makers. They sign a short text: the version and the checksums of its two records.
/// The records in turn hold the checksum of every file, also of scripts, tables and configuration.
/// </summary>
public sealed class UpdateSignature
{
    /// <summary>The file beside the records that holds the signature.</summary>
    public const string FileName = "Manifest.sig";

    /// <summary>The makers' public key, from the packaged text "Config/PatchKey". Without one no update is accepted.</summary>
    public string? PublicKey { get; set; } = PackagedText.Read("Config/PatchKey");

    [ForScripts]
    public static byte[] Sign(string version, byte[] dataRecord, byte[] resourceRecord, ECDsa privateKey) =>
        privateKey.SignData(SignedText(version, dataRecord, resourceRecord),
            HashAlgorithmName.SHA256, DSASignatureFormat.Rfc3279DerSequence);

    /// <exception cref="InvalidDataException">The records are not those that the makers signed for this version.</exception>
    public void Check(string version, byte[] dataRecord, byte[] resourceRecord, byte[] signature)
    {
        if (string.IsNullOrWhiteSpace(PublicKey))
            throw new InvalidDataException("this build has no key to check it with");
        using var key = ECDsa.Create();
        key.ImportFromPem(PublicKey);
        if (!key.VerifyData(SignedText(version, dataRecord, resourceRecord), signature,
            HashAlgorithmName.SHA256, DSASignatureFormat.Rfc3279DerSequence))
            throw new InvalidDataException("its signature is not that of the game's makers, or it was altered");
    }

    private static byte[] SignedText(string version, byte[] dataRecord, byte[] resourceRecord) =>
        Encoding.UTF8.GetBytes($"{version}\n{HashOf(dataRecord)}\n{HashOf(resourceRecord)}\n");

    private static string HashOf(byte[] record) => Convert.ToHexStringLower(SHA256.HashData(record));
}
