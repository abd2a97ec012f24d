using System.Text.Json.Serialization;

namespace Slot.Core;

/// <summary>The key of a service account. It comes from the settings, never with the program. No record: that would print the key.</summary>
public sealed class GoogleCredential
{
    [JsonPropertyName("type")] public string Type { get; init; } = "service_account";
    [JsonPropertyName("project_id")] public string ProjectId { get; init; } = "";
    [JsonPropertyName("private_key_id")] public string PrivateKeyId { get; init; } = "";
    [JsonPropertyName("private_key")] public string PrivateKey { get; init; } = "";
    [JsonPropertyName("client_email")] public string ClientEmail { get; init; } = "";
    [JsonPropertyName("client_Id")] public string ClientId { get; init; } = "";
    [JsonPropertyName("auth_uri")] public string AuthUri { get; init; } = "";
    [JsonPropertyName("token_uri")] public string TokenUri { get; init; } = "";
    [JsonPropertyName("auth_provider_x509_cert_url")] public string AuthProviderX509CertUrl { get; init; } = "";
    [JsonPropertyName("client_x509_cert_url")] public string ClientX509CertUrl { get; init; } = "";

    /// <summary>The credential that the settings name, as JSON text; null if they name none.</summary>
    public static string? GetDefault() => GameSetup.Instance.Localization.GoogleCredential is { Length: > 0 } json ? json : null;

    public string ToJson() => Json.Write(this);
}

/// <summary>The file that describes an installed program to the identity provider.</summary>
public sealed record ClientSercetData(Installed Installed);

public sealed record Installed
{
    [JsonPropertyName("client_id")] public string ClientId { get; init; } = "";
    [JsonPropertyName("project_id")] public string ProjectId { get; init; } = "";
    [JsonPropertyName("auth_uri")] public string AuthUri { get; init; } = "";
    [JsonPropertyName("token_uri")] public string TokenUri { get; init; } = "";
    [JsonPropertyName("auth_provider_x509_cert_url")] public string AuthProviderX509CertUrl { get; init; } = "";
}
