namespace SlotMachine;

/// <summary>The base of a mini-game's result, whichever variant turns its reels.</summary>
public class ResultDataModel;
