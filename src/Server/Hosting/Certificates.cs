using System.Net;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;

namespace Shogi.Server.Hosting;

/// <summary>The certificate by which games know the server.</summary>
public static class Certificates
{
    /// <summary>The one in the data folder, made at the first start. Games pin it, so it is never replaced and outlives us all.</summary>
    public static X509Certificate2 Own(string folder, TimeProvider time)
    {
        string path = Path.Combine(folder, "certificate.pfx");
        if (File.Exists(path)) return Load(path);
        using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        var request = new CertificateRequest("CN=Shogi server", key, HashAlgorithmName.SHA256);
        var names = new SubjectAlternativeNameBuilder();
        names.AddDnsName("localhost");
        if (Uri.CheckHostName(Dns.GetHostName()) == UriHostNameType.Dns) names.AddDnsName(Dns.GetHostName());
        request.CertificateExtensions.Add(names.Build());
        using var made = request.CreateSelfSigned(time.GetUtcNow().AddDays(-1), time.GetUtcNow().AddYears(100));
        OwnFiles.MakeFolder(folder);
        OwnFiles.WriteOnce(path, made.Export(X509ContentType.Pfx));
        return Load(path);
    }

    public static string Fingerprint(X509Certificate certificate) => certificate.GetCertHashString(HashAlgorithmName.SHA256).ToLowerInvariant();

    /// <summary>From a file that also holds its key.</summary>
    internal static X509Certificate2 Load(string path)
    {
        if (!IsPem(path)) return X509CertificateLoader.LoadPkcs12FromFile(path, null);
        // Windows uses a key for TLS only when it came as PKCS #12.
        using var read = X509Certificate2.CreateFromPemFile(path);
        return X509CertificateLoader.LoadPkcs12(read.Export(X509ContentType.Pfx), null);
    }

    /// <summary>All certificates of a file: games need those between the server's and an authority's.</summary>
    internal static X509Certificate2Collection Chain(string path)
    {
        if (!IsPem(path)) return X509CertificateLoader.LoadPkcs12CollectionFromFile(path, null);
        X509Certificate2Collection chain = [];
        chain.ImportFromPemFile(path);
        return chain;
    }

    private static bool IsPem(string path) => File.ReadAllBytes(path).AsSpan().IndexOf("-----BEGIN"u8) >= 0;
}
