namespace Protocol;

public sealed class SystemConfigResponse : ResponseData<SystemConfigData>;

public sealed record SystemConfigData
{
    public string CurrentVersionBuild { get; init; } = "";

    /// <summary>The lowest version that may play.</summary>
    public string ForceVersionBuild { get; init; } = "";

    /// <summary>Where the newest version is to be had; empty when the server names no page.</summary>
    public string UpdateUrl { get; init; } = "";

    /// <summary>What Google knows this server's game by; empty while the server cannot sign anybody in with it.</summary>
    public string GoogleClientId { get; init; } = "";

    public string MaintenanceDescription { get; init; } = "";
    public SystemStatus Status { get; init; }
}

public enum SystemStatus { ACTIVE, MAINTENANCE }
