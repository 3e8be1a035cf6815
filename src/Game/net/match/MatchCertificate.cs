using System.Net;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;

namespace Game.Net;

/// <summary>
/// The certificate by which the games on one computer recognise the server that brings their players together. The first game that
/// needs it makes it, in a file that only the user can read.
/// </summary>
public static class MatchCertificate
{
    private const int ValidYears = 20;

    private static string Folder =>
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);

    private static string StoredFile => Path.Combine(Folder, "Mirel", "match.pfx");

    /// <summary>Reads the certificate. If there is none, or if it is damaged, a new one is made first.</summary>
    public static X509Certificate2 Load()
    {
        if (Read() is { } stored)
            return stored;
        Directory.CreateDirectory(Path.GetDirectoryName(StoredFile)!);
        // A file that is there, but could not be read, is damaged.
        File.Delete(StoredFile);
        Store(CreateCertificate());
        return Read() ?? throw new CryptographicException($"{StoredFile} holds no certificate.");
    }

    /// <summary>Whether the certificate that a server has presented is the stored one.</summary>
    public static bool IsKnown(X509Certificate? presented)
    {
        using var stored = Read();
        if (stored is null || presented is null)
            return false;
        return CryptographicOperations.FixedTimeEquals(
            stored.GetCertHash(HashAlgorithmName.SHA256), presented.GetCertHash(HashAlgorithmName.SHA256));
    }

    /// <summary>Writes a draft first, so that no other game ever reads a part of the certificate.</summary>
    private static void Store(byte[] certificate)
    {
        var draft = $"{StoredFile}.{Environment.ProcessId}";
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using (var file = new FileStream(draft, options))
        {
            file.Write(certificate);
            file.Flush(flushToDisk: true);
        }

        try
        {
            File.Move(draft, StoredFile, overwrite: false);
        }
        catch (IOException)
        {
            // Another game was faster: its certificate holds.
            File.Delete(draft);
        }
    }

    private static X509Certificate2? Read()
    {
        try
        {
            return File.Exists(StoredFile) ? X509CertificateLoader.LoadPkcs12FromFile(StoredFile, null) : null;
        }
        catch (CryptographicException)
        {
            return null;
        }
    }

    private static byte[] CreateCertificate()
    {
        using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        var request = new CertificateRequest("CN=Mirel", key, HashAlgorithmName.SHA256);
        var names = new SubjectAlternativeNameBuilder();
        names.AddIpAddress(IPAddress.Loopback);
        request.CertificateExtensions.Add(names.Build());
        using var certificate = request.CreateSelfSigned(DateTimeOffset.UtcNow.AddDays(-1), DateTimeOffset.UtcNow.AddYears(ValidYears));
        return certificate.Export(X509ContentType.Pkcs12);
    }
}
